using Engine;
using OstrelExtra.Composition;
using Varrow;

namespace Characters;

/// <summary>Somebody who wears clothes: the player's own figure.</summary>
public sealed class Character : ComposedSO
{
    [LocaleKey] public string characterName = "";
    [Needed] public CharacterAvatar avatarPrefab = null!;

    public string CharacterName => T._(characterName);

    public CharacterAvatar AvatarPrefab => avatarPrefab;
}

/// <summary>The figure of a character, undressed. What it wears hangs on its joints.</summary>
public sealed class CharacterAvatar : SceneComponent
{
    [Needed] public StateAnimator animator = null!;

    /// <summary>Shows one of the faces.</summary>
    [Needed] public SceneModel face = null!;

    [Needed] public Model normalFace = null!, blinkingFace = null!, happyFace = null!;
}
