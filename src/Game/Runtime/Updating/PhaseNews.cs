using KZRA.Core.CallbackLists;

namespace Brackwen.Updating;

/// <summary>Is updated while somebody listens.</summary>
internal sealed class PhaseNews(IUpdateService service, UpdatePhase phase) : CallbackList<float>, IUpdatable
{
    public override void Add(Action<float>? callback)
    {
        base.Add(callback);
        service.Register(phase, this);
    }

    public override void Remove(Action<float>? callback)
    {
        base.Remove(callback);
        if (Callbacks!.Count == 0) service.Unregister(phase, this);
    }

    void IUpdatable.Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed) => Invoke(timeUsed);
}
