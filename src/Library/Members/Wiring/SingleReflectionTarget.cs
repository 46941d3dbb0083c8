using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Engine;
using KZRA.Core;
using MemberAccess = KZRA.Core.ReflectionUtils;

namespace OstrelExtra.DataArchitecture;

/// <summary>One member of an object, a component or an asset, chosen by designers: <c>icon.Sprite</c>.</summary>
public sealed class SingleReflectionTarget : IFromText<SingleReflectionTarget>
{
    [Authored] private EngineObject? _obj;
    [Authored] private string _path = "";

    private MemberInfo? _memberInfo;

    private SingleReflectionTarget() { }

    public SingleReflectionTarget(EngineObject obj, string path) => (_obj, _path) = (obj, path);

    public EngineObject? Object => _obj.OrNull();

    /// <summary>Null if there is no object or no such member.</summary>
    public MemberInfo? MemberInfo => _memberInfo ??=
        MemberAccess.GetMembers_Cached(_obj?.GetType(), _path, MemberAccess.CommonFlags, includeParentPrivate: true).TryGet(0);

    /// <summary>Calls a method without arguments.</summary>
    public object? GetValue() => IsThere() ? MemberAccess.GetMemberInfoValue(MemberInfo, _obj) : null;

    /// <summary>Calls a method with the value.</summary>
    public void SetValue(object? val)
    {
        if (IsThere()) MemberAccess.SetMemberInfoValue(MemberInfo, _obj, val);
    }

    private bool IsThere()
    {
        if (!_obj.Exists()) Log.Error("No target object");
        else if (MemberInfo == null) Log.Error($"No MemberInfo {_obj}.{_path}", _obj);
        else return true;
        return false;
    }

    static bool IFromText<SingleReflectionTarget>.TryRead(FieldText from, [MaybeNullWhen(false)] out SingleReflectionTarget value)
    {
        value = from.TryFindMember(out MemberOf found) ? new(found.Thing, found.Name) : null;
        return value != null;
    }
}
