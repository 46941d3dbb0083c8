using System.Globalization;

namespace Engine;

/// <summary>Reads bindings and translated texts, and has the game make what they need.</summary>
internal sealed class BindingReader(Loading loading)
{
    private readonly List<Action<IBindingMaker>> _made = [];

    /// <summary>Whether a text is no plain one: a binding in braces, or the key of a translation.</summary>
    public static bool IsSpecial(string text) => text.StartsWith('~') || IsBinding(text);

    /// <summary><c>{}</c> in front makes anything plain.</summary>
    public static string Plain(string text) => text.StartsWith("{}") ? text[2..] : text;

    /// <param name="on">Takes the component that does the work.</param>
    /// <param name="type">Of the values that the target takes.</param>
    public void Read(Written written, SceneObject on, MemberOf target, Type type)
    {
        FieldText from = new(loading, written);
        if (Binding.Maker is not { } maker)
        {
            from.Complain($"{written.Name} is bound, but this program has set no Binding.Maker");
            return;
        }
        if (written.Text.StartsWith('~')) _made.Add(m => m.Translate(on, target, written.Text[1..]));
        else if (ReadBinding(from, maker, target, type) is { } binding) _made.Add(m => m.Bind(on, binding));
    }

    /// <summary>Adds the components, when there are no errors left.</summary>
    public void Finish()
    {
        foreach (Action<IBindingMaker> make in _made) make(Binding.Maker!);
    }

    private static bool IsBinding(string text)
    {
        if (text.Length < 3 || text[0] != '{' || text[1] != '@' && !char.IsLetter(text[1])) return false;
        int depth = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '{') depth++;
            else if (text[i] == '}' && --depth == 0) return i == text.Length - 1;
        }
        return false;
    }

    private static Binding? ReadBinding(FieldText from, IBindingMaker maker, MemberOf target, Type type)
    {
        List<string> parts = QuotedText.Split(from.Text[1..^1], ',');
        if (!from.Part(parts[0]).TryFindSource(out EngineObject? source, out string path)) return null;
        source = SourceOn(source, maker);
        bool isRight = CheckPath(from, maker.DataOf(source), path, source);
        int changes = Binding.EveryChange;
        string? converter = null, format = null;
        object? otherwise = null;
        foreach (string part in parts.Skip(1))
        {
            int equals = part.IndexOf('=');
            string key = part[..Math.Max(equals, 0)].Trim(), value = QuotedText.Strip(part[(equals + 1)..].Trim());
            switch (key)
            {
                case "on":
                    isRight &= TryReadChanges(from, maker.ChangesOf(source), value, out changes);
                    break;
                case "as":
                    converter = value;
                    isRight &= maker.Converters.Contains(value) || from.Unknown("a converter", value, maker.Converters);
                    break;
                case "format":
                    format = value;
                    break;
                case "else":
                    isRight &= TextForm.Of(type)?.TryRead(from.Part(value), out otherwise) ?? from.Complain($"{from.Field} can't be written as a text");
                    break;
                default:
                    isRight = from.Complain($"a binding takes on=, as=, format= and else=, not \"{part}\"");
                    break;
            }
        }
        return isRight ? new() { Source = source, Path = path, Target = target, Changes = changes, Converter = converter, Format = format, Else = otherwise } : null;
    }

    /// <summary>An object's id stands for its first component that holds data.</summary>
    private static EngineObject SourceOn(EngineObject source, IBindingMaker maker)
    {
        if (source is SceneObject owner)
            foreach (SceneComponent component in owner.Components)
                if (maker.DataOf(component) != null) return component;
        return source;
    }

    private static bool CheckPath(FieldText from, Type? data, string path, EngineObject source)
    {
        if (data == null) return from.Complain($"{from.Field} is bound to {Article.For(source.GetType())}, which holds no data");
        foreach (string name in path.Split('.', StringSplitOptions.RemoveEmptyEntries))
        {
            Type? next = Members.Property(data, name)?.PropertyType ?? Members.Field(data, name)?.FieldType;
            if (next == null) return from.Complain($"{from.Field} is bound to {data.Name}; \"{name}\" is unknown{Nearest.Hint(name, Members.Names(data))}");
            data = next;
        }
        return true;
    }

    /// <summary>The name of one change, or a mask as a number.</summary>
    private static bool TryReadChanges(FieldText from, IReadOnlyList<string> names, string text, out int mask)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out mask)) return true;
        for (int i = 0; i < names.Count; i++)
        {
            if (names[i] != text) continue;
            mask = 1 << i;
            return true;
        }
        return from.Unknown("a change", text, names);
    }
}
