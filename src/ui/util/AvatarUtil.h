#pragma once

enum class UISpineFileID : int;

// Some avatars and some of their frames move. Answers with the files of the animation, or with 0 for a still one.
class AvatarUtil {
public:
    static UISpineFileID getAvatarSpineID(int avatar);
    static UISpineFileID getFrameSpineID(int frame);
};
