using Engine;

namespace KZRA.Core.GUIDisposables;

/// <summary>What is added to the panel until its end stands side by side.</summary>
public readonly struct HorizontalLayout : IDisposable
{
    private readonly DebugPanel _panel;

    public HorizontalLayout(DebugPanel panel)
    {
        _panel = panel;
        panel.BeginRow();
    }

    public void Dispose() => _panel.End();
}

/// <summary>What is added to the panel until its end scrolls when it is higher than this.</summary>
public readonly struct ScrollLayout : IDisposable
{
    private readonly DebugPanel _panel;

    public ScrollLayout(DebugPanel panel, float height)
    {
        _panel = panel;
        panel.BeginScroll(height);
    }

    public void Dispose() => _panel.End();
}
