using Engine;
using KZRA.Core.CallbackLists;

namespace KZRA.Supports.Redirecting;

/// <summary>Keeps the player from being led on until something is ready.</summary>
public sealed class RedirectSupport_HandlerReadyBool : SceneComponent, IRedirectSupport_DataToViewProvider
{
    public CallbackList<IRedirectSupport_DataToViewProvider> OnReadyChanged { get; set; } = new();

    public bool IsReady { get; private set; }

    public void SetReady(bool isReady)
    {
        if (isReady == IsReady) return;
        IsReady = isReady;
        OnReadyChanged.Invoke(this);
    }

    public bool TryGetView(object? data, out EngineObject? view)
    {
        view = null;
        return false;
    }
}
