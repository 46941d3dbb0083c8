using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>Shows something for a while, and listens to it meanwhile.</summary>
public abstract class ListeningProvider : ADataProvider
{
    private readonly Listening _listening = new();

    /// <summary>Until it has nothing to show any more: the view is torn down, the popup is gone.</summary>
    protected void Listen(IReactive? value, Action listener) => _listening.Begin(value, listener);

    /// <inheritdoc cref="Listen(IReactive, Action)"/>
    protected void Listen<TCallback>(_CallbackList<TCallback>? news, TCallback listener) where TCallback : Delegate => _listening.Begin(news, listener);

    /// <inheritdoc cref="Listen(IReactive, Action)"/>
    protected void Listen<TCallback>(_CallbackList<TCallback>? news, Action listener) where TCallback : Delegate => _listening.Begin(news, listener);

    /// <summary>For what begins and ends in a way of its own.</summary>
    protected void EndWith(Action end) => _listening.Begin(end);

    private protected void EndListening() => _listening.End();
}
