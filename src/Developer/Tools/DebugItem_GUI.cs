using Engine;

namespace OstrelExtra.Debugging;

/// <summary>Lines that a class builds itself.</summary>
public sealed class DebugItem_GUI(string id, Type type) : DebugItem(id)
{
    /// <summary>The class needs a constructor without parameters.</summary>
    public interface IGUI
    {
        /// <summary>Adds its lines. It is called again after every press, and once a second.</summary>
        void OnGUI(DebugPanel panel);
    }

    public Type Type => type;

    public IGUI? GUIObject { get; } = Activator.CreateInstance(type) as IGUI;
}
