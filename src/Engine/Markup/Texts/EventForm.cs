/*
 * Turns the text of an event field into a wired event. Each call between semicolons is cut at its
 * first ( or = into a target and an argument; the loading's References make a thing and a member
 * name of the target, and a method or a property is looked up there. Both ways meet in TryWire,
 * which reads the argument in the text form of the type that the member takes. What doesn't fit is
 * reported through the FieldText and answered with false.
 */
using System.Reflection;

namespace Engine;

/// <summary>What an event calls, in order: <c>order.OnAcceptPressed; shop.Buy(3); label.text = $value</c>.</summary>
internal sealed class EventForm(Type type) : TextForm
{
    /// <summary>
    /// Only the bare word counts. In quotes, '$value' is plain text, since TryWire compares before
    /// it strips the quotes.
    /// </summary>
    private const string PassedValue = "$value";

    public override bool TryRead(FieldText from, out object? value)
    {
        DesignerEventBase wired = (DesignerEventBase)Activator.CreateInstance(type)!;
        value = wired;
        bool isRead = true;
        // Goes on after a failure, so that one pass reports what is wrong with each call.
        // Separators in quotes don't count: shop.Say('a; b'); shop.Close is two calls, not three.
        foreach (string call in QuotedText.Split(from.Text, ';')) isRead &= TryReadCall(from.Part(call), wired);
        return isRead;
    }

    private static bool TryReadCall(FieldText from, DesignerEventBase wired)
    {
        // Whichever sign comes first decides, so an = within the brackets belongs to the argument.
        // Of shop.Buy(3) the target is shop.Buy, and the argument is still "3)" until the last
        // line takes the bracket off.
        int end = from.Text.IndexOfAny(['(', '=']);
        string target = end < 0 ? from.Text : from.Text[..end].Trim();
        string argument = end < 0 ? "" : from.Text[(end + 1)..].Trim();
        if (!from.Loading.References.TryFindOwner(from.Part(target), out EngineObject? thing, out string member)) return false;
        // StartsWith, because a method's argument still has its bracket here. Takes depends on
        // this check: for a passed value it looks at ValueTypes[0].
        if (argument.StartsWith(PassedValue) && wired.ValueTypes.Count == 0)
            return from.Complain($"{from.Field} hands over no {PassedValue}");
        if (end < 0) return TryWireMethod(from, wired, thing, member, "");
        if (from.Text[end] == '=') return TryWireProperty(from, wired, thing, member, argument);
        return argument.EndsWith(')')
            ? TryWireMethod(from, wired, thing, member, argument[..^1].Trim())
            : from.Complain($"{from.Field} misses the ) after \"{from.Text}\"");
    }

    private static bool TryWireProperty(FieldText from, DesignerEventBase wired, EngineObject thing, string name, string value)
    {
        EngineObject? owner = References.OwnerOf(thing, candidate => FindProperty(candidate, name) != null);
        if (owner == null) return Refuse(from, thing, "a property", name, value, type => AuthoredClass.Of(type).Names);
        PropertyInfo property = FindProperty(owner, name)!;
        return TryWire(from, wired, owner, property.Name, property.PropertyType, value);
    }

    private static bool TryWireMethod(FieldText from, DesignerEventBase wired, EngineObject thing, string name, string argument)
    {
        // The argument takes part in the search: a candidate that has the method, but only with
        // parameters that don't suit, is passed over.
        EngineObject? owner = References.OwnerOf(thing, candidate => FindMethod(candidate, name, argument, wired) != null);
        if (owner == null) return Refuse(from, thing, "a method", name, argument, Members.MethodNames);
        // This search can't come back empty, as the owner was chosen by the same one. The first
        // parameter alone decides how the argument is read; Takes has seen to it that the others
        // are optional.
        if (argument.Length > 0)
            return TryWire(from, wired, owner, name, FindMethod(owner, name, argument, wired)!.GetParameters()[0].ParameterType, argument);
        wired.Wire(new(owner, name));
        return true;
    }

    private static bool TryWire(FieldText from, DesignerEventBase wired, EngineObject owner, string member, Type takes, string argument)
    {
        // A passed value is not known yet, so there is nothing to read. All else is read now and
        // wired as a fixed value.
        if (argument == PassedValue)
        {
            wired.Wire(new(owner, member, CallArgument.Passed));
            return true;
        }
        // Where a member takes any object, the text itself becomes the value.
        if (Of(takes == typeof(object) ? typeof(string) : takes) is not { } form)
            return from.Complain($"{from.Field} can't write {Article.For(takes)} for {member}");
        if (!form.TryRead(from.Part(QuotedText.Strip(argument)), out object? value)) return false;
        wired.Wire(new(owner, member, CallArgument.Fixed, value));
        return true;
    }

    /// <summary>
    /// Null also if the name belongs to a field, because only properties can be wired. Refuse then
    /// tells this apart from a name that is unknown.
    /// </summary>
    private static PropertyInfo? FindProperty(EngineObject owner, string name) =>
        AuthoredClass.Of(owner.GetType()).Find(name)?.Info as PropertyInfo;

    private static MethodInfo? FindMethod(EngineObject owner, string name, string argument, DesignerEventBase wired) =>
        Members.Methods(owner.GetType(), name).FirstOrDefault(method => Takes(method, argument, wired));

    /// <summary>Among methods of one name, whether this one takes an argument that is written so.</summary>
    private static bool Takes(MethodInfo method, string argument, DesignerEventBase wired)
    {
        // The way an argument is written picks the overload, before anything is read. With
        // Buy(int) and Buy(string), 3 leads to the first and '3' to the second.
        ParameterInfo[] parameters = method.GetParameters();
        // Close and Close() both arrive here with an empty argument. This must come first, since
        // argument[0] is read below.
        if (argument.Length == 0) return parameters.All(p => p.IsOptional);
        if (parameters.Length == 0 || !parameters.Skip(1).All(p => p.IsOptional)) return false;
        Type type = parameters[0].ParameterType;
        if (argument == PassedValue) return type.IsAssignableFrom(wired.ValueTypes[0]) || type.IsPrimitive || type == typeof(string);
        if (argument[0] == '\'') return type.IsAssignableFrom(typeof(string));
        if (argument is "true" or "false") return type == typeof(bool);
        bool isNumber = char.IsDigit(argument[0]) || argument[0] is '-' or '.';
        // What is neither quoted, a truth value nor a number is a bare word, such as an id or an
        // enum's name. Strings are left out, so a method's text needs quotes; a property's
        // doesn't, as it never comes through here.
        return isNumber ? type.IsPrimitive && type != typeof(bool) : !type.IsPrimitive && type != typeof(string);
    }

    private static bool Refuse(
        FieldText from, EngineObject thing, string what, string name, string argument, Func<Type, IEnumerable<string>> names)
    {
        // Asks by name alone, without the argument. If that finds an owner, the name is right and
        // only its use is wrong, which makes for a more exact complaint than "unknown".
        if (References.OwnerOf(thing, candidate => names(candidate.GetType()).Contains(name))?.GetType() is { } known)
            return from.Complain($"{from.Field} expects {what} of {known.Name}; \"{name}\" {Mismatch(known, name, argument)}");
        // The component that was written last says more than all that an object has.
        Type type = ((thing as SceneObject)?.Components.LastOrDefault(c => c is not Transform) ?? thing).GetType();
        return from.Complain($"{from.Field} expects {what} of {type.Name}; \"{name}\" is unknown{Nearest.Hint(name, names(type))}");
    }

    /// <summary>Why a member does not fit that has the right name.</summary>
    private static string Mismatch(Type type, string name, string argument)
    {
        // Speaks of the first method of that name only, even if there are more overloads.
        if (Members.Methods(type, name).FirstOrDefault() is not { } method) return "is a field";
        if (argument.Length == 0) return "needs a value";
        return method.GetParameters() is [var first, ..] ? $"takes {Article.For(first.ParameterType)}, not {argument}" : "takes no value";
    }
}
