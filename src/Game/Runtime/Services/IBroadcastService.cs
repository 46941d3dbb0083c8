using KZRA.Core.CallbackLists;

namespace Brackwen;

/// <summary>Takes a message to all who listen to its type, a base class or an interface of it, before the call returns.</summary>
public interface IBroadcastService
{
    public delegate void Listener<TBrData>(TBrData data) where TBrData : IBroadcastData;

    void Register<TBrData>(Listener<TBrData> listener) where TBrData : IBroadcastData;
    void Unregister<TBrData>(Listener<TBrData> listener) where TBrData : IBroadcastData;
    void Broadcast<TBrData>(TBrData data) where TBrData : IBroadcastData;

    /// <summary>All messages of a type, to listen to.</summary>
    CallbackList<TBrData> News<TBrData>() where TBrData : IBroadcastData => new BroadcastNews<TBrData>(this);
}

/// <summary>A message between features that do not know each other.</summary>
public interface IBroadcastData;
