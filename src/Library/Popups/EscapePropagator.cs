using Engine;

namespace Varrow;

/// <summary>Brings the back key to whoever may use it: in order, until one does.</summary>
public sealed class EscapePropagator : SceneComponent
{
    public List<IEscapeResponder> responders = [];

    protected override void OnUpdate()
    {
        if (!Input.Back) return;
        foreach (IEscapeResponder responder in responders)
            if (responder.Exists() && responder.HandleEscape()) return;
    }
}

public interface IEscapeResponder
{
    /// <summary>True if the key has done its work, and nobody else is to hear of it.</summary>
    bool HandleEscape();
}
