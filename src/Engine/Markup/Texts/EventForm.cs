using System.Reflection;

namespace Engine;

/// <summary>What an event calls, in order: <c>order.OnAcceptPressed; shop.Buy(3); label.text = $value</c>.</summary>
internal sealed class EventForm(Type type) : TextForm
{
    private const string PassedValue = "$value";

    public override bool TryRead(FieldText from, out object? value)
    {
        DesignerEventBase wired = (DesignerEventBase)Activator.CreateInstance(type)!;
        value = wired;
        bool isRead = true;
        foreach (string call in QuotedText.Split(from.Text, ';')) isRead &= TryReadCall(from.Part(call), wired);
        return isRead;
    }

    private static bool TryReadCall(FieldText from, DesignerEventBase wired)
    {
        (string target, string? argument, bool isValue) = Take(from.Text);
        if (!from.Loading.References.TryFindOwner(from.Part(target), out EngineObject? thing, out string member)) return false;
        if (argument == PassedValue && wired.ValueTypes.Count == 0) return from.Complain($"{from.Field} hands over no {PassedValue}");
        if (isValue)
        {
            if (References.OwnerOf(thing, owner => AuthoredClass.Of(owner.GetType()).Find(member)?.Info is PropertyInfo) is not { } owner)
                return Refuse(from, thing, member, "a property");
            PropertyInfo property = (PropertyInfo)AuthoredClass.Of(owner.GetType()).Find(member)!.Info;
            return TryWire(from, wired, owner, property.Name, property.PropertyType, argument!);
        }
        Func<MethodInfo, bool> fits = argument == null ? m => m.GetParameters().All(p => p.IsOptional) : m => Takes(m, argument, wired);
        if (References.OwnerOf(thing, owner => Members.Methods(owner.GetType(), member).Any(fits)) is not { } caller) return Refuse(from, thing, member, "a method");
        if (argument != null)
            return TryWire(from, wired, caller, member, Members.Methods(caller.GetType(), member).First(fits).GetParameters()[0].ParameterType, argument);
        wired.Wire(new(caller, member));
        return true;
    }

    private static bool TryWire(FieldText from, DesignerEventBase wired, EngineObject owner, string member, Type takes, string argument)
    {
        if (argument == PassedValue)
        {
            wired.Wire(new(owner, member, CallArgument.Passed));
            return true;
        }
        if (Of(takes) is not { } form) return from.Complain($"{from.Field} can't write {Article.For(takes)} for {member}");
        if (!form.TryRead(from.Part(QuotedText.Strip(argument)), out object? value)) return false;
        wired.Wire(new(owner, member, CallArgument.Fixed, value));
        return true;
    }

    /// <summary>Parts <c>shop.Buy(3)</c> and <c>label.text = $value</c>.</summary>
    private static (string Target, string? Argument, bool IsValue) Take(string call)
    {
        int end = call.IndexOfAny(['(', '=']);
        if (end < 0) return (call, null, false);
        string target = call[..end].Trim(), argument = call[(end + 1)..].Trim();
        if (call[end] == '=') return (target, argument, true);
        argument = argument.TrimEnd(')').Trim();
        return (target, argument.Length == 0 ? null : argument, false);
    }

    /// <summary>Among methods of one name, whether this one takes an argument that is written so.</summary>
    private static bool Takes(MethodInfo method, string argument, DesignerEventBase wired)
    {
        if (method.GetParameters() is not [var first, .. var rest] || !rest.All(p => p.IsOptional)) return false;
        Type type = first.ParameterType;
        if (argument == PassedValue) return type.IsAssignableFrom(wired.ValueTypes[0]) || type.IsPrimitive || type == typeof(string);
        if (argument[0] == '\'') return type == typeof(string);
        if (argument is "true" or "false") return type == typeof(bool);
        bool isNumber = char.IsDigit(argument[0]) || argument[0] is '-' or '.';
        return isNumber ? type.IsPrimitive && type != typeof(bool) : !type.IsPrimitive && type != typeof(string);
    }

    private static bool Refuse(FieldText from, EngineObject thing, string member, string kind)
    {
        // The component that was written for it says more than all that an object has.
        EngineObject likely = thing is SceneObject owner ? owner.Components.LastOrDefault(c => c is not Transform) ?? thing : thing;
        return from.Complain($"{from.Field} expects {kind} of {likely.GetType().Name}; \"{member}\" is unknown"
            + Nearest.Hint(member, kind == "a method" ? Members.MethodNames(likely.GetType()) : AuthoredClass.Of(likely.GetType()).Names));
    }
}
