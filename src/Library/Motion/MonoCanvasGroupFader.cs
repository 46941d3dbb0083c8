using Engine;
using KZRA.Core;

namespace OstrelExtra.MonoAnim;

/// <summary>Fades a part of the interface.</summary>
public sealed class MonoCanvasGroupFader : AMonoTweenAnim<CGFadeConfig>
{
    /// <summary>If left out, the first group here or below.</summary>
    public UiGroup? target;

    private UiGroup? _canvasGroup;
    private float _prevAlpha;

    private UiGroup? CanvasGroup => target.OrNull() ?? this.AutoGetAndCache(ref _canvasGroup, includeInactive: true);

    protected override void DoRun()
    {
        if (CanvasGroup is not { } group) return;
        _prevAlpha = group.Opacity;
        Tween<float> fade = group.TweenOpacity(AnimConfig.targetAlpha, Duration);
        if (AnimConfig.useFrom) fade.From(AnimConfig.fromAlpha);
        if (AnimConfig.onlyAtOneAlpha > 0) fade.OnMoved(UpdateOnlyOptions);
        SetupTween(fade, AnimConfig.useFrom);
    }

    protected override void DoRevert()
    {
        base.DoRevert();
        if (CanvasGroup is not { } group) return;
        group.Opacity = _prevAlpha;
        if (AnimConfig.onlyAtOneAlpha > 0) UpdateOnlyOptions();
    }

    private void UpdateOnlyOptions()
    {
        if (CanvasGroup is not { } group) return;
        bool isFull = group.Opacity >= 1;
        if (AnimConfig.onlyAtOneAlpha.HasFlag(CGOption.Interactable)) group.Interactable = isFull;
        if (AnimConfig.onlyAtOneAlpha.HasFlag(CGOption.BlockRaycast)) group.BlocksHits = isFull;
    }
}

public class CGFadeConfig : ConfigAnimWithFrom
{
    public float fromAlpha;
    public float targetAlpha = 1;

    /// <summary>What the group can do only while it shows fully; nothing of it if negative.</summary>
    public CGOption onlyAtOneAlpha = (CGOption)(-1);
}

[Flags]
public enum CGOption
{
    Interactable = 1,
    BlockRaycast = 2,
}
