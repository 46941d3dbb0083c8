using Engine;
using KZRA.Core;

/// <summary>Authored: the faces with which people and machines show their mood.</summary>
public sealed class EmojiConfig : AuthoredAsset
{
    public List<Pack> packs = [];

    public enum Type
    {
        Neutral = 0,
        Happy = 1,
        Sad = 2,
        Angry = 3,
        Idea = 4,
        Thinking = 5,
        WSResources = 100,
    }

    public static EmojiConfig? Instance => Assets.Find<EmojiConfig>("EmojiConfig");

    /// <summary>Null if there is none for the mood.</summary>
    public Sprite? GetRandomEmoji(Type type) => packs.Find(pack => pack.type == type)?.sprites.GetRandom();

    public sealed class Pack
    {
        public Type type;
        public List<Sprite> sprites = [];
    }
}
