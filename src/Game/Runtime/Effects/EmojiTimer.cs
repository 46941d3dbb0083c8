using System.Collections;
using Engine;
using KZRA.Core;
using KZRA.Core.Reflection;

namespace OstrelExtra;

/// <summary>Shows something for a moment now and then, such as what somebody thinks.</summary>
public sealed class EmojiTimer : SceneComponent
{
    [Needed] public SceneObject activator = null!;

    /// <summary>In seconds: how long it is hidden, and how long it shows.</summary>
    public RangeFloat intervalRange = new(6, 10), showRange = new(2, 3);

    protected override void OnEnabled() => StartRoutine(Run());

    protected override void OnDisabled() => StopRoutines();

    private IEnumerator Run()
    {
        while (true)
        {
            activator.Active = false;
            yield return Wait.Seconds(intervalRange.Rnd);
            activator.Active = true;
            yield return Wait.Seconds(showRange.Rnd);
        }
    }
}

/// <summary>Chooses a face for one of several moods.</summary>
public sealed class EmojiRandomizer : SceneComponent
{
    public bool rndOnAwake, rndOnEnable;

    /// <summary>The member that takes the picture, such as the sprite of an image.</summary>
    [Needed] public ReflectionTarget target = null!;
    public List<EmojiConfig.Type> emojiTypes = [EmojiConfig.Type.Neutral];

    public void Randomize()
    {
        if (emojiTypes.Count > 0) target.Value = EmojiConfig.Instance?.GetRandomEmoji(emojiTypes.GetRandom());
    }

    protected override void OnCreated()
    {
        if (rndOnAwake) Randomize();
    }

    protected override void OnEnabled()
    {
        if (rndOnEnable) Randomize();
    }
}
