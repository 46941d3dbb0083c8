/*
 * Turns several kinds of notification into the single OnHeard event, which passes on the listener
 * but not what was told. Listen follows the target's path, attaches Hear in the way that suits
 * what it finds there, and keeps the matching undo step in _unListen, so UnListen need not know
 * the kind. A new target takes effect only at the next Listen.
 */
using System.Reflection;
using Engine;
using KZRA.Core.CallbackLists;

namespace KZRA.Core.Reflection;

/// <summary>Hears the event at the end of a path, of whatever kind it is and whatever it tells, or the changes of a value there.</summary>
public sealed class ReflectionListener : IListener
{
    private static readonly MethodInfo BridgeMethod =
        typeof(ReflectionListener).GetMethod(nameof(Hear), BindingFlags.Instance | BindingFlags.NonPublic)!;

    public ReflectionTarget? target;

    private Delegate? _bridge;
    private Action? _unListen;

    public event Action<IListener>? OnHeard;

    public void Listen()
    {
        // Drops the earlier subscription first, since _unListen has room for one undo step only.
        UnListen();
        if (target == null) return;
        target.Chain.GetLastEntry(target.Target, out object? owner, out ReflectionAddress last, out object? value);
        if (value is ICallbackList news)
        {
            Delegate listener = news.Add(Hear);
            _unListen = () => news.Remove(listener);
        }
        else if (value is IReactive changing)
        {
            changing.OnValueChanged += Hear;
            _unListen = () => changing.OnValueChanged -= Hear;
        }
        else if (value is DesignerEventBase) Subscribe(value, value.GetType().GetMethod("Add")!, value.GetType().GetMethod("Remove")!);
        else if (owner != null && last.MemberInfo is EventInfo told) Subscribe(owner, told.AddMethod!, told.RemoveMethod!);
        else Logging.LogError($"Cant listen to {target}", target.Target, nameof(ReflectionListener));
    }

    public void UnListen()
    {
        _unListen?.Invoke();
        _unListen = null;
    }

    private void Subscribe(object source, MethodInfo add, MethodInfo remove)
    {
        Type handler = add.GetParameters()[0].ParameterType;
        // The delegate must have the event's exact handler type, so it is rebuilt only when that
        // type differs.
        if (_bridge?.GetType() != handler) _bridge = ReflectionUtils.CreateBridgeDelegate(handler, BridgeMethod, this);
        object[] arguments = [_bridge];
        add.Invoke(source, arguments);
        // Removal reuses the same array and so the very delegate that was added, even if _bridge
        // has been replaced since.
        _unListen = () => remove.Invoke(source, arguments);
    }

    private void Hear() => OnHeard?.Invoke(this);
}
