/*
 * Adds an example of each listed sign to the catalogue. Signs are bare shapes without colour, so a
 * small local helper puts them on the same purple round button, which makes them easy to compare.
 * It calls content.example directly instead of using SHOW, so the button doesn't become part of
 * the title.
 */
#include "sample/art/Art.h"

namespace {

void addExamples(Content& content) {
    // The name is typed by hand next to the call, so a renamed sign needs both changed.
    const auto show = [&](const std::string& name, const Shape& sign) {
        content.example("sign::" + name, {120, 120}, roundButton(kPurple, sign));
    };
    show("cross", sign::cross());
    show("check", sign::check());
    show("plus", sign::plus());
    show("minus", sign::minus());
    show("arrow", sign::arrow());
    show("chevron", sign::chevron());
    show("triangle", sign::triangle());
    show("play", sign::play());
    show("pause", sign::pause());
    show("skip", sign::skip());
    show("refresh", sign::refresh());
    show("download", sign::download());
    show("leave", sign::leave());
    show("info", sign::info());
    show("question", sign::question());
    show("exclamation", sign::exclamation());
    show("infinity", sign::infinity());
    show("gear", sign::gear());
    show("lock", sign::lock());
    show("clock", sign::clock());
    show("note", sign::note());
    show("speaker", sign::speaker());
    show("vibration", sign::vibration());
    show("bell", sign::bell());
    show("globe", sign::globe());
    show("mail", sign::mail());
    show("talk", sign::talk());
    show("pencil", sign::pencil());
    show("brush", sign::brush());
    show("home", sign::home());
    show("cart", sign::cart());
    show("video", sign::video());
    show("magnifier", sign::magnifier());
    show("person", sign::person());
    show("list", sign::list());
    show("trash", sign::trash());
    show("thumb", sign::thumb());
    show("bulb", sign::bulb());
    show("shield", sign::shield());
    show("flag", sign::flag());
    show("bolt", sign::bolt());
    show("star", sign::star());
    show("heart", sign::heart());
    show("crown", sign::crown());
    show("moon", sign::moon());
    show("snowflake", sign::snowflake());
    show("paw", sign::paw());
    // The title leaves out arguments: this one reads sign::text, though the picture says x2.
    show("text", sign::text("x2"));
    // off is made from another sign, here the note.
    show("off", sign::off(sign::note()));
}

const Feature kFeature(addExamples);

}
