#include "benchmarks/Ratio.h"
#include "engine/base/AutoreleasePool.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNString.h"
#include "framework/core/coding/QNCoder.h"
#include "framework/core/coding/QNCoding.h"
#include "framework/core/coding/QNDicCoding.h"
#include "framework/core/coding/QNEncryptRC4.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "framework/core/json/RapidJson.h"

#include <filesystem>

using namespace quarn2d;

namespace {

constexpr const char* kKey = "benchmarks";
constexpr int kItems = 14000;

// An item on the merge map: what large saves are full of.
class Item : public QNDicCoding {
public:
    explicit Item(int id) : id(id) {}

    QNDictionary* encodeWithDictionary() override {
        QNDictionary* dictionary = QNDictionary::create();
        setEncodeIntValue(dictionary, id, "id");
        setEncodeIntValue(dictionary, id % 50, "x");
        setEncodeIntValue(dictionary, id / 50, "y");
        setEncodeDoubleValue(dictionary, 1700000000.25 + id, "t");
        setEncodeBoolValue(dictionary, id % 3 == 0, "on");
        dictionary->set(makeRef<QNString>("flower_" + std::to_string(id)), "n");
        return dictionary;
    }
    void initWithDictionary(QNDictionary*) override {}

private:
    int id;
};

// A save of 1 MB, its file and its text.
struct Save : public QNCoding {
    Save() {
        for (int i = 0; i < kItems; ++i) items.append(makeRef<Item>(i));
        write();
        text = QNKeyedArchiver::unarchiveStringWithFile(path, kKey);
        AutoreleasePool::drain();
    }
    ~Save() override { std::filesystem::remove(path); }

    void encodeWithCoder(QNCoder* coder) override {
        QNArray* encoded = QNArray::create(items.size());
        for (const RefPtr<Item>& item : items) encoded->add(item->encodeWithDictionary());
        coder->encodeArrayForKey(encoded, "items");
    }
    void initWithCoder(QNCoder*) override {}
    void write() {
        if (!QNKeyedArchiver::archiveObjectToFile(this, path, kKey)) std::abort();
    }

    const std::string path = std::filesystem::temp_directory_path() / "benchmark.save";
    RefVector<Item> items;
    std::string text;
};

void writeArchive(benchmark::State& state) {
    Save save;
    BoundedDocument document;
    document.parse(save.text.c_str());
    auto own = [&save] {
        save.write();
        AutoreleasePool::drain();
    };
    auto reference = [&document] {
        rapidjson::StringBuffer buffer;
        writeCompact(document, buffer);
        QNData data(buffer.GetString(), buffer.GetSize());
        QNEncryptRC4::encrypt(&data, kKey);
    };
    compare(state, own, reference);
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * save.text.size()));
}
BENCHMARK(writeArchive)->UseManualTime()->Unit(benchmark::kMillisecond);

void readArchive(benchmark::State& state) {
    Save save;
    auto own = [&save] {
        if (!QNKeyedArchiver::unarchiveObjectWithFile(save.path, kKey)) std::abort();
        AutoreleasePool::drain();
    };
    auto reference = [&save] {
        QNData data(save.text);
        QNEncryptRC4::decrypt(&data, kKey);
        BoundedDocument document;
        document.parse(save.text.c_str());
    };
    compare(state, own, reference);
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * save.text.size()));
}
BENCHMARK(readArchive)->UseManualTime()->Unit(benchmark::kMillisecond);

}
