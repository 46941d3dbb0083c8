using Engine;

namespace OstrelExtra;

/// <summary>Shows and hides a part of the interface by one number, 0 to 1, that events, bindings and tweens can set.</summary>
public sealed class CanvasGroupModifier : SceneComponent
{
    public CanvasGroupFeature features = CanvasGroupFeature.Alpha | CanvasGroupFeature.Interactable | CanvasGroupFeature.BlockRaycasts;

    /// <summary>The value from which on fingers can hit and use it.</summary>
    public float boolFeatureThreshold = 1;

    /// <summary>Stops fingers as soon as anything is visible.</summary>
    public bool alwaysBlockRaycastOverZero;

    /// <summary>Makes a group where there is none.</summary>
    public bool autoAddCanvasGroup = true;

    private UiGroup? _canvasGroup;

    public UiGroup? CanvasGroup =>
        _canvasGroup.OrNull() ?? (_canvasGroup = autoAddCanvasGroup ? Object.GetOrAdd<UiGroup>() : Get<UiGroup>());

    /// <summary>Reads the average of its features; −1 if there are none.</summary>
    public float Value
    {
        get
        {
            float sum = 0;
            int count = 0;
            for (int i = 0; i < CanvasGroupFeatureExt.Features.Count; i++)
            {
                if (!features.Contains(CanvasGroupFeatureExt.Features[i])) continue;
                sum += CanvasGroupFeatureExt.Features[i].GetValue(CanvasGroup);
                count++;
            }
            return count > 0 ? sum / count : -1;
        }
        set => SetValue(value);
    }

    /// <summary>Whether the part is fully shown. Whether the component itself works, <see cref="SceneComponent.IsOn"/> tells.</summary>
    public new bool IsOn
    {
        get => CanvasGroup is { } group && CanvasGroupFeatureExt.Features.All(one => !features.Contains(one) || one.GetValue(group) >= 1);
        set => Toggle(value);
    }

    public void Toggle(bool b) => SetValue(b ? 1 : 0);

    public void SetOn() => SetValue(1);

    public void SetOff() => SetValue(0);

    public void SetValue(float f)
    {
        features.SetValues(CanvasGroup, f, boolFeatureThreshold);
        if (alwaysBlockRaycastOverZero && features.Contains(CanvasGroupFeature.BlockRaycasts)) CanvasGroup?.BlocksHits = f > 0;
    }
}
