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
        if (written.Text.StartsWith('~'))
        {
            if (type != typeof(string)) from.Expected(Article.For(type));
            else if (CheckKey(from, written.Text, maker)) _made.Add(m => m.Translate(on, target, written.Text[1..]));
        }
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
        Binding binding = new(target, SourceOn(source, path, maker), path);
        bool isRight = CheckPath(from, maker, binding);
        foreach (string part in parts.Skip(1)) isRight &= TryReadOption(from, part, maker, binding, type);
        return isRight ? binding : null;
    }

    private static bool TryReadOption(FieldText from, string option, IBindingMaker maker, Binding binding, Type type)
    {
        int equals = option.IndexOf('=');
        string value = QuotedText.Strip(option[(equals + 1)..].Trim());
        switch (option[..Math.Max(equals, 0)].Trim())
        {
            case "on":
                return TryReadChanges(from, value, maker, binding);
            case "as":
                binding.Converter = value;
                return maker.Converters.Contains(value) || from.Unknown("a converter", value, maker.Converters);
            case "format":
                binding.Format = value;
                return !value.StartsWith('~') || CheckKey(from, value, maker);
            case "else":
                if (TextForm.Of(type) is not { } form) return from.Complain($"{from.Field} takes no text after else=");
                bool isRead = form.TryRead(from.Part(value), out object? otherwise);
                binding.Else = otherwise;
                return isRead;
            default:
                return from.Complain($"a binding takes on=, as=, format= and else=, not \"{option}\"");
        }
    }

    private static bool CheckKey(FieldText from, string text, IBindingMaker maker) =>
        maker.HasKey(text[1..]) || from.Unknown("the key of a translation", text[1..], maker.Keys!);

    /// <summary>An object's id stands for the component in which the path begins, rather for one that announces changes.</summary>
    private static EngineObject SourceOn(EngineObject source, string path, IBindingMaker maker)
    {
        string start = path.Split('.')[0];
        return References.OwnerOf(source, thing => Announces(thing) && Begins(thing))
            ?? References.OwnerOf(source, Begins)
            ?? References.OwnerOf(source, Announces)
            ?? source;

        bool Announces(EngineObject thing) => maker.ChangesOf(thing).Count > 0;
        bool Begins(EngineObject thing) => maker.DataOf(thing) is { } data && (start.Length == 0 || TypeOf(data, start) != null);
    }

    private static bool CheckPath(FieldText from, IBindingMaker maker, Binding binding)
    {
        Type? data = maker.DataOf(binding.Source);
        if (data == null) return from.Complain($"{from.Field} is bound to {Article.For(binding.Source.GetType())}, which holds no data");
        foreach (string name in binding.Path.Split('.', StringSplitOptions.RemoveEmptyEntries))
        {
            Type? next = TypeOf(data, name);
            if (next == null) return from.Unknown($"a path in {data.Name}", name, Members.Names(data));
            data = next;
        }
        return true;
    }

    private static Type? TypeOf(Type data, string name) =>
        Members.Property(data, name)?.PropertyType ?? Members.Field(data, name)?.FieldType;

    /// <summary>The name of one change, or a mask as a number.</summary>
    private static bool TryReadChanges(FieldText from, string text, IBindingMaker maker, Binding binding)
    {
        IReadOnlyList<string> names = maker.ChangesOf(binding.Source);
        int bit = names.ToList().IndexOf(text);
        bool isMask = int.TryParse(text, CultureInfo.InvariantCulture, out int mask);
        binding.Changes = isMask ? mask : 1 << bit;
        return isMask || bit >= 0 || from.Unknown("a change", text, names);
    }
}
