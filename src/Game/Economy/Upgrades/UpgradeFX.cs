using Engine;
using Quenlatch.Core;
using Varrow.Scripts.SoundManager;

namespace Varrow.Idle;

/// <summary>Shows that something has been upgraded: what lies below the mask flashes twice, ducks and springs back.</summary>
public sealed class UpgradeFX : SceneComponent
{
    /// <summary>Lies over the object that ducks, which is its parent.</summary>
    [Needed] public UiGraphic mask = null!;

    public ParticleEffect? particleSystem;

    private const float DuckTime = 1.3f, FlashTime = 1.5f, AfterglowTime = 0.5f, SoundDelay = 0.25f;

    private Transform Target => mask.Transform.Parent!;

    /// <summary>Begins anew if it still plays.</summary>
    public void Upgrade()
    {
        StopAnimation();
        PlayUpgradeEffect();
    }

    public void PlayUpgradeEffect()
    {
        this.DelayAction(SoundDelay, static () => SoundManager.Play(AudioClipLocatorEnum.Evolve));
        particleSystem?.Play();
        mask.Enabled = true;
        this.ProgressInTime(FlashTime, part => Flash(1 - FromMiddle(part)));
        this.ProgressInTime(DuckTime, part => Target.LocalScale = Vector3.One * (0.9f + 0.1f * FromMiddle(part)), SpringBack);
    }

    public void StopAnimation()
    {
        StopRoutines();
        Tweens.Kill(this);
        particleSystem?.Stop(clear: true);
        mask.Enabled = false;
        Target.LocalScale = Vector3.One;
    }

    protected override void OnEnabled() => StopAnimation();

    private void SpringBack()
    {
        Target.TweenPunchScale(Vector3.One * 0.19f, 0.4f, 5, 0.5f).Id(this).Link(Object);
        this.ProgressInTime(AfterglowTime, part => Flash(1 - FromMiddle(part) * FromMiddle(part)), () => mask.Enabled = false);
    }

    private void Flash(float opacity) => mask.Color = Color.White.WithAlpha(opacity);

    /// <summary>1 at both ends, 0 halfway.</summary>
    private static float FromMiddle(float part) => Math.Min(Math.Abs(1 - 2 * part), 1);
}
