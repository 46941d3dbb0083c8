/*
 * Pairs a target with a member name and reads or writes that member through a Wrapper. The Wrapper
 * is looked up on first use from the target's runtime type and then kept, so target and name have
 * to be in place before anything asks for it.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Varrow;

public sealed partial class DataBinder
{
    /// <summary>A member of a component, an object or an asset, chosen by authors: <c>amount.Text</c>.</summary>
    public sealed class Member : IFromText<Member>
    {
        [Authored] private EngineObject? _target;
        [Authored] private string _member = "";

        private Wrapper? _wrapper;

        private Member() { }

        public Member(EngineObject target, string member) => (_target, _member) = (target, member);

        public EngineObject? Target => _target.OrNull();

        public string Name => _member;

        /// <summary>The target exists and has the member.</summary>
        public bool IsValid => _target.Exists() && Found.IsValid;

        /// <summary>What can be written.</summary>
        public Type? SetType => Found.SetType;

        private Wrapper Found => _wrapper ??= Wrapper.Of(_target?.GetType(), _member);

        public object? GetValue() => Found.GetValue(_target);

        /// <summary>
        /// Does nothing once the target is gone, even for a static member, whereas GetValue still
        /// reads a static one.
        /// </summary>
        public void SetValue(object? value) => Found.SetValue(_target, value);

        public override string ToString() => $"{_target}.{_member}";

        static bool IFromText<Member>.TryRead(FieldText from, [MaybeNullWhen(false)] out Member value)
        {
            value = from.TryFindMember(out MemberOf found) ? new(found.Thing, found.Name) : null;
            return value != null;
        }
    }
}
