using Engine;

namespace Varrow.Idle;

/// <summary>The objects directly below it come one after another: more people, more piles of boards.</summary>
public sealed class ComesWithUpgrades : UpgradeFollower
{
    private const float PopSeconds = 0.35f;

    /// <summary>How many are there on the first level.</summary>
    public int atFirst = 1;

    /// <summary>How many levels bring the next.</summary>
    public int levelsEach = 1;

    /// <summary>They are people, who sparkle less than things.</summary>
    public bool human;

    protected override void Refresh(bool isNew)
    {
        int count = atFirst + (upgradable.CurrentLevel - upgradable.StartLevel) / levelsEach;
        for (int i = 0; i < Transform.Children.Count; i++)
        {
            Transform child = Transform.Children[i];
            bool isThere = i < count;
            if (child.Object.Active == isThere) continue;
            child.Object.Active = isThere;
            if (isThere && isNew) Greet(child);
        }
    }

    private void Greet(Transform child)
    {
        Tweens.Finish(child);
        child.TweenScale(child.LocalScale, PopSeconds).From(Vector3.Zero).Ease(Ease.OutBack).Id(child);
        FXController.Current?.SpawnUpgradeFX(null, child.Position, Vector3.Zero, human);
    }
}
