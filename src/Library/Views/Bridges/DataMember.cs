using System.Reflection;
using Engine;

namespace KZRA.Core.MVC;

/// <summary>A public member of a class, both known by their names. What is wrong with them is logged once.</summary>
internal sealed class DataMember
{
    private readonly SceneComponent _context;
    private readonly Type? _type;
    private readonly MemberInfo? _member;
    private readonly bool _isDirect;

    /// <param name="memberName">Left out where the data itself is meant.</param>
    /// <param name="isList">It must hold several things.</param>
    public DataMember(SceneComponent context, string dataType, string memberName, bool isList = false)
    {
        _context = context;
        _type = TypeUtils.GetTypeEasySearch(dataType);
        _isDirect = string.IsNullOrWhiteSpace(memberName);
        if (_type == null) Log.Error($"{context} no type named {dataType}", context);
        if (_type == null || _isDirect) return;
        _member = ReflectionUtils.GetMembers_Cached(_type, memberName, BindingFlags.Instance | BindingFlags.Public, false).TryGet(0);
        if (_member == null) Log.Error($"{context} {_type} no member named {memberName}", context);
        else if (isList && !typeof(IEnumerable<object>).IsAssignableFrom(ReflectionUtils.GetMemberInfoReturnType(_member)))
        {
            Log.Error($"{context} {_member} must return {nameof(IEnumerable<>)}", context);
            _member = null;
        }
    }

    /// <summary>The class of the data; null if there is none of that name.</summary>
    public Type? DataType => _type;

    public object? Read(object? data)
    {
        if (data == null || _type == null || _member == null && !_isDirect) return null;
        if (_type.IsInstanceOfType(data)) return _isDirect ? data : ReflectionUtils.GetMemberInfoValue(_member, data);
        Log.Error($"{_context} data must be {_type}. Currently {data}", _context);
        return null;
    }
}
