/*
 * Times writing and reading a save of 14,000 items, against RapidJSON and the cipher working on
 * the same text in memory. A Save writes its file when it is made and reads the text back, and
 * that text feeds the references. Writing is measured twice: with the items encoded beforehand,
 * and with them encoded again for each write.
 */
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
QNDictionary* encodeItem(int id) {
    QNDictionary* item = QNDictionary::create();
    QNDicCoding::setEncodeIntValue(item, id, "id");
    // The items fill a grid 50 wide: id 123 gets x 23 and y 2.
    QNDicCoding::setEncodeIntValue(item, id % 50, "x");
    QNDicCoding::setEncodeIntValue(item, id / 50, "y");
    QNDicCoding::setEncodeDoubleValue(item, 1700000000.25 + id, "t");
    QNDicCoding::setEncodeBoolValue(item, id % 3 == 0, "on");
    item->set(makeRef<QNString>("flower_" + std::to_string(id)), "n");
    return item;
}

QNArray* encodeItems() {
    QNArray* items = QNArray::create(kItems);
    for (int id = 0; id < kItems; ++id) items->add(encodeItem(id));
    return items;
}

// A save of 1 MB, its file and its text.
class Save : public QNCoding {
public:
    Save() {
        // The file must exist before its text can be read. No items are set yet, so this write
        // encodes its own.
        write();
        text = QNKeyedArchiver::unarchiveStringWithFile(path, kKey);
    }
    ~Save() override { std::filesystem::remove(path); }

    void encodeWithCoder(QNCoder* coder) override {
        // As the game's saves do: what is encoded already goes in as it is, without a copy.
        coder->getEncodeDic()->set(items ? items.get() : encodeItems(), "items");
    }
    void initWithCoder(QNCoder*) override {}

    void write() {
        if (!QNKeyedArchiver::archiveObjectToFile(this, path, kKey)) std::abort();
        // What a write leaves in the pool is released here, within the timed work, so
        // compareWrite() passes no clean-up.
        AutoreleasePool::drain();
    }
    void read() {
        if (!QNKeyedArchiver::unarchiveObjectWithFile(path, kKey)) std::abort();
    }

    // Encoded anew for each write when there are none.
    RefPtr<QNArray> items;
    std::string text;

private:
    const std::string path = std::filesystem::temp_directory_path() / "benchmark.save";
};

void compareWrite(benchmark::State& state, Save& save) {
    rapidjson::Document document;
    document.Parse(save.text.c_str());
    // The document is parsed beforehand, so the reference pays for making the text and for the
    // cipher, but not for parsing or the disk.
    auto reference = [&document] {
        rapidjson::StringBuffer buffer;
        writeCompact(document, buffer);
        QNData data(buffer.GetString(), buffer.GetSize());
        QNEncryptRC4::encrypt(&data, kKey);
    };
    compare(
        state, [&save] { save.write(); }, reference);
}

void writeArchive(benchmark::State& state) {
    Save save;
    // The reference in save.items keeps the list alive when write() drains the pool.
    save.items = encodeItems();
    compareWrite(state, save);
}
BENCHMARK(writeArchive)->UseManualTime()->Unit(benchmark::kMillisecond);

void encodeRecordsAndWriteArchive(benchmark::State& state) {
    Save save;
    compareWrite(state, save);
}
BENCHMARK(encodeRecordsAndWriteArchive)->UseManualTime()->Unit(benchmark::kMillisecond);

void readArchive(benchmark::State& state) {
    Save save;
    auto reference = [&save] {
        // The text is plain already, but RC4 does the same work in both directions, so this costs
        // as much as deciphering.
        QNData data(save.text);
        QNEncryptRC4::decrypt(&data, kKey);
        rapidjson::Document document;
        document.Parse(save.text.c_str());
    };
    // Here the drain is the clean-up between the two timings, so unlike in write() it does not
    // count.
    compare(
        state, [&save] { save.read(); }, reference, AutoreleasePool::drain);
}
BENCHMARK(readArchive)->UseManualTime()->Unit(benchmark::kMillisecond);

}
