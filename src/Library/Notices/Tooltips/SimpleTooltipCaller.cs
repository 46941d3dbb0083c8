using Engine;
using Varrow;

namespace OstrelExtra;

/// <summary>Says something about its object in the scene's tooltip.</summary>
public sealed class SimpleTooltipCaller : SceneComponent
{
    public string fixedText = "";

    /// <summary>In place of the fixed text.</summary>
    [LocaleKey] public string localeText = "";

    public bool hideOnDisable;
    public bool onlyCallIfEnabled;

    /// <summary>From the object to the point that the tooltip points at, in the world. On the screen that is in pixels.</summary>
    public Vector3 posOffset;

    /// <summary>What it said last; null once that is hidden.</summary>
    public string? LastCalledText { get; private set; }

    /// <summary>Says what is written here.</summary>
    public void CallFixed() => Call(string.IsNullOrEmpty(localeText) ? fixedText : T._(localeText));

    public void Call(string? text)
    {
        if (onlyCallIfEnabled && !IsOn) return;
        LastCalledText = text ?? "";
        SimpleTooltip.Current?.Show(LastCalledText, Transform.Position + posOffset);
    }

    /// <summary>Leaves a tooltip alone that says something else by now.</summary>
    public void Hide()
    {
        if (LastCalledText == null || SimpleTooltip.Current is not { } tooltip || tooltip.CurrentText != LastCalledText) return;
        LastCalledText = null;
        tooltip.Hide(true);
    }

    protected override void OnDisabled()
    {
        if (hideOnDisable) Hide();
    }
}
