using System.Reflection;
using Engine;
using KZRA.Core;
using MemberAccess = KZRA.Core.ReflectionUtils;

namespace OstrelExtra.Composition;

/// <summary>For nodes that know their view: takes it from one of their members.</summary>
public sealed class CustomComposableListSpawner_ReflectionPrefabGetter : CustomComposableListSpawner_PrefabGetter
{
    /// <summary>The full name of the nodes' class.</summary>
    public string dataType = "";
    public string memberName = "";

    private MemberInfo? _member;

    public override SceneComponent? GetPrefab(IComposable data)
    {
        _member ??= MemberAccess.GetMembers_Cached(
            TypeUtils.GetType(dataType), memberName, MemberAccess.CommonFlags, includeParentPrivate: false).TryGet(0);
        if (_member?.DeclaringType!.IsInstanceOfType(data) != true) return null;
        return MemberAccess.GetMemberInfoValue(_member, data) as SceneComponent;
    }
}
