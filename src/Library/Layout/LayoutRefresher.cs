using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Lays out its object and all below it when told to, so that sizes can be read at once.</summary>
public sealed class LayoutRefresher : SceneComponent
{
    private UiLayout? _layoutGroup;

    /// <summary>Lays out an object that has no such component.</summary>
    public static void StaticRefresh(SceneObject sceneObject) =>
        Refresh(sceneObject, sceneObject.GetInChildren<UiLayout>(includeInactive: true));

    public void Refresh() => Refresh(Object, this.AutoGetAndCache(ref _layoutGroup, includeInactive: true));

    /// <summary>Refreshes on events that hand over a value.</summary>
    public void Refresh(object? obj) => Refresh();

    /// <summary>Refreshes two frames later.</summary>
    public void Refresh_Delay()
    {
        if (IsOn) this.WaitForFrames(2, Refresh);
    }

    /// <inheritdoc cref="Refresh(object?)"/>
    public void Refresh_Delay(object? obj) => Refresh_Delay();

    private static void Refresh(SceneObject sceneObject, UiLayout? layout)
    {
        if (layout is { Enabled: true })
        {
            layout.Enabled = false;
            layout.Enabled = true;
        }
        sceneObject.UiRect?.RebuildLayout();
    }
}
