using Engine;
using Varrow;

namespace Brackwen.WorldCamFeature;

/// <summary>Dims the world around whatever has its sheet open.</summary>
public sealed class SheetSpotlight : SceneComponent
{
    [Needed] public SceneCamera camera = null!;
    public float strength = 1, seconds = 0.35f;

    protected override void OnEnabled()
    {
        this.Listen(SheetControllerStatics.OnShow, OnShow);
        this.Listen(SheetControllerStatics.OnDismiss, () => FadeTo(0));
    }

    protected override void OnDisabled()
    {
        Tweens.Kill(this);
        Spotlight.Strength = 0;
    }

    private void OnShow(ISheetData data)
    {
        if (data.Identifier is not { } identifier || !SheetTriggerBox.Map.TryGetValue(identifier, out SheetTriggerBox? box)) return;
        (Spotlight.Camera, Spotlight.Target) = (camera, box.WorldBounds);
        FadeTo(strength);
    }

    private void FadeTo(float strength)
    {
        Tweens.Kill(this);
        Tween.Value(static () => Spotlight.Strength, static value => Spotlight.Strength = value, strength, seconds).Id(this);
    }
}
