/*
 * Calls whatever the target's path ends in, with arguments read afresh from invokeParams on each
 * call. A method needs the object it belongs to, while a delegate or designer event is itself the
 * value at the end.
 */
using System.Reflection;
using Engine;
using KZRA.Core.Reflection;
using MemberAccess = KZRA.Core.ReflectionUtils;

namespace OstrelExtra.DataArchitecture;

/// <summary>Calls a method, a delegate or an event with values that designers write.</summary>
public sealed class Invoker : SceneComponent
{
    public ReflectionTarget? target;
    public List<ParamBundle> invokeParams = [];

    public void Invoke()
    {
        if (target == null) return;
        object?[] arguments = [.. invokeParams.Select(static param => param.GetValue())];
        object? owner = target.Target;
        ReflectionAddress last = target.Chain.Address;
        // Stops one step early: for a path a.b.M, owner becomes a, then b, and last is M.
        for (; last.NextAddress is { } next; last = next) owner = last.GetValue(owner);
        if (last.MemberInfo is MethodInfo method) MemberAccess.GetMemberInfoValue(method, owner, arguments);
        else if (target.Value is Delegate call) call.DynamicInvoke(arguments);
        else if (target.Value is DesignerEventBase wired)
            MemberAccess.GetMemberInfoValue(wired.GetType().GetMethod("Invoke"), wired, arguments);
    }
}
