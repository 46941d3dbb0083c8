using KZRA.Core.MVC;

namespace Interactable;

/// <summary>Common ground of views that listen to what they show.</summary>
public abstract class FollowingView<T> : View<T> where T : class
{
    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data != null) Follow(Data, true);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        if (Data != null) Follow(Data, false);
    }

    /// <summary>Begins or ends to listen.</summary>
    protected abstract void Follow(T data, bool follow);
}
