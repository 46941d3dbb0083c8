using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;
using Engine;

namespace Game.Tests.Content;

/// <summary>Finds out from the compiled code and the game's content which classes the game uses. Those that stand in another one count as that one.</summary>
internal static class UsedClasses
{
    private const BindingFlags Own = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<short, OpCode> Operations = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    /// <summary>What the game's content names: words with a capital behind some sign. Tools and scenes that are opened by name are none of it.</summary>
    public static HashSet<string> InContent(string behind) =>
    [
        .. ContentFolder.Files.Where(static file => !file.StartsWith("scenes/parts") && !file.StartsWith("ui/tools")
                && file is not ("ui/developer" or "scenes/traffic" or "scenes/showcase"))
            .SelectMany(file => Regex.Matches(File.ReadAllText(ContentFolder.PlaceOf(file + ".xml")), $@"(?<={behind})\b[A-Z]\w+"))
            .Select(static word => word.Value),
    ];

    /// <summary>What some classes need, and what that needs in turn.</summary>
    public static HashSet<Type> From(IEnumerable<Type> first)
    {
        HashSet<Type> found = [];
        Stack<Type> next = new(first.Select(OuterOf));
        while (next.TryPop(out Type? type))
            if (found.Add(type))
                foreach (Type other in WithInner(type).SelectMany(UsedBy)) next.Push(OuterOf(other));
        return found;
    }

    public static Type OuterOf(Type type)
    {
        while (type.DeclaringType is { } outer) type = outer;
        return type;
    }

    private static IEnumerable<Type> WithInner(Type type) => type.Assembly == typeof(object).Assembly ? []
        : type.GetNestedTypes(Own).SelectMany(WithInner).Prepend(type);

    private static IEnumerable<Type> UsedBy(Type type) =>
        new[] { type.BaseType }.Concat(type.GetInterfaces()).Concat(InAttributes(type)).Concat(type.GetMembers(Own).SelectMany(UsedBy))
            .Concat(type.GetGenericArguments().SelectMany(static argument => argument.GetGenericParameterConstraints()))
            .OfType<Type>().SelectMany(Parts);

    private static IEnumerable<Type> UsedBy(MemberInfo member) => InAttributes(member).Concat(member switch
    {
        FieldInfo field => [field.FieldType],
        MethodInfo method => InMethod(method).Append(method.ReturnType),
        ConstructorInfo constructor => InMethod(constructor),
        _ => [],
    });

    /// <summary>The list and the text of a list of texts.</summary>
    private static IEnumerable<Type> Parts(Type type)
    {
        while (type.HasElementType) type = type.GetElementType()!;
        return type.IsGenericParameter ? []
            : type.IsConstructedGenericType ? type.GetGenericArguments().SelectMany(Parts).Append(type.GetGenericTypeDefinition()) : [type];
    }

    private static IEnumerable<Type> InAttributes(MemberInfo member) => member.GetCustomAttributesData().SelectMany(static mark => mark.ConstructorArguments
        .SelectMany(static argument => argument.Value is IEnumerable<CustomAttributeTypedArgument> several ? several : [argument])
        .Select(static argument => argument.Value).OfType<Type>().Append(mark.AttributeType));

    private static IEnumerable<Type> InMethod(MethodBase method)
    {
        foreach (ParameterInfo parameter in method.GetParameters()) yield return parameter.ParameterType;
        if (method.GetMethodBody() is not { } body) yield break;
        foreach (LocalVariableInfo local in body.LocalVariables) yield return local.LocalType;
        Type[] ofType = method.DeclaringType!.GetGenericArguments(), ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        byte[] code = body.GetILAsByteArray()!;
        for (int at = 0; at < code.Length;)
        {
            OpCode operation = Operations[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += operation.Size;
            if (operation.OperandType is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType)
            {
                MemberInfo member = method.Module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod)!;
                yield return member as Type ?? member.DeclaringType!;
                if (member is MethodInfo { IsGenericMethod: true } generic)
                    foreach (Type argument in generic.GetGenericArguments()) yield return argument;
            }
            at += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
