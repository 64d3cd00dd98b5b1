#pragma once

#include "engine/base/Ref.h"

#include <rapidjson/fwd.h>

#include <memory>
#include <string>

namespace quarn2d {

class BoundedDocument;
class QNData;
class QNString;

// One parsed JSON text and its memory. Strict JSON with any value as root; text that nests deeper than any real file
// does is refused, so that whoever walks the result may recurse.
class QNJsonDocument : public Ref {
public:
    // Null when the text does not parse. `skipMark` passes over a leading byte-order mark, which is an error without
    // it.
    static QNJsonDocument* create(std::string text, bool skipMark);

    QNJsonDocument();
    ~QNJsonDocument() override;

    bool parse(std::string text, bool skipMark);
    bool parse(const QNData* data);

    // Null before a successful parse.
    const rapidjson::Document* getJsonRoot() const;

    // The whole document as compact text. Null, or false, without a root.
    QNString* writeJson() const;
    QNData* writeData() const;
    bool writeToData(QNData& data) const;

private:
    std::unique_ptr<BoundedDocument> root;
};

}
