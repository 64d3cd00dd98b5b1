#pragma once

// What an item of a skin or of a pre-story is made of. Items of any other kind are not shown.
enum class ItemDisplayType : int { SpriteFrame, Spine, Image };
