using System.Reflection;
using Engine;
using MemberAccess = KZRA.Core.ReflectionUtils;

namespace Varrow;

public sealed partial class DataBinder
{
    /// <summary>
    /// One member that was looked for by its name: a field, a property or a method, private or not, static or not. A method is
    /// read without arguments and written with the value as its only one.
    /// </summary>
    public sealed class Wrapper
    {
        private static readonly Dictionary<(Type, string), Wrapper> Known = [];
        private static readonly Wrapper None = new();

        private readonly MemberInfo? _reading, _writing;

        private Wrapper() { }

        private Wrapper(Type type, string member)
        {
            MemberInfo? holder = (MemberInfo?)Members.Field(type, member) ?? Members.Property(type, member);
            _reading = holder ?? MethodWith(0);
            _writing = holder ?? MethodWith(1);

            MethodInfo? MethodWith(int arguments) =>
                Members.Methods(type, member).FirstOrDefault(m => m.GetParameters().Length == arguments);
        }

        /// <summary>Found once, then shared.</summary>
        public static Wrapper Of(Type? type, string member)
        {
            if (type == null || member.Length == 0) return None;
            if (!Known.TryGetValue((type, member), out Wrapper? known)) Known[(type, member)] = known = new(type, member);
            return known;
        }

        public bool IsValid => (_reading ?? _writing) != null;

        /// <summary>What reading it gives.</summary>
        public Type? ReturnType => MemberAccess.GetMemberInfoReturnType(_reading);

        /// <summary>What it can be written with.</summary>
        public Type? SetType => MemberAccess.GetMemberInfoSetType(_writing);

        /// <summary>Null for a missing owner, unless the member is static.</summary>
        public object? GetValue(object? owner) =>
            owner.Exists() || MemberAccess.IsMemberInfoStatic(_reading) ? MemberAccess.GetMemberInfoValue(_reading, owner) : null;

        public void SetValue(object? owner, object? value)
        {
            if (owner.Exists()) MemberAccess.SetMemberInfoValue(_writing, owner, value);
        }
    }
}
