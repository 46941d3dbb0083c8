/*
 * Finds, for a type, the object that turns text into its values, and holds the forms for simple
 * values. Of looks into a shared table first and has Make choose a form for a type it hasn't met;
 * lists, rows and nullable types ask Of again for what they contain. Forms are kept and used again
 * for each text of their type, so they must carry nothing over from one read to the next.
 */
using System.Globalization;

namespace Engine;

/// <summary>How the values of one type are written in a text.</summary>
internal abstract class TextForm
{
    /// <summary>
    /// Types listed here never reach Make. The makers for whole-number vectors cut off fractions,
    /// so 2.7 becomes 2, and a Quaternion is written as three angles, not as its four components.
    /// </summary>
    [Knowledge] private static readonly Dictionary<Type, TextForm?> Known = new()
    {
        [typeof(string)] = new StringForm(),
        [typeof(bool)] = new BoolForm(),
        [typeof(int)] = new NumberForm<int>(),
        [typeof(long)] = new NumberForm<long>(),
        [typeof(short)] = new NumberForm<short>(),
        [typeof(byte)] = new NumberForm<byte>(),
        [typeof(uint)] = new NumberForm<uint>(),
        [typeof(ulong)] = new NumberForm<ulong>(),
        [typeof(float)] = new NumberForm<float>(),
        [typeof(double)] = new NumberForm<double>(),
        [typeof(Vector2)] = new NumbersForm(2, n => new Vector2(n[0], n[1])),
        [typeof(Vector3)] = new NumbersForm(3, n => new Vector3(n[0], n[1], n[2])),
        [typeof(Vector4)] = new NumbersForm(4, n => new Vector4(n[0], n[1], n[2], n[3])),
        [typeof(Vector2Int)] = new NumbersForm(2, n => new Vector2Int((int)n[0], (int)n[1])),
        [typeof(Vector3Int)] = new NumbersForm(3, n => new Vector3Int((int)n[0], (int)n[1], (int)n[2])),
        [typeof(Rect)] = new NumbersForm(4, n => new Rect(n[0], n[1], n[2], n[3])),
        [typeof(Quaternion)] = new NumbersForm(3, n => Quaternion.Euler(n[0], n[1], n[2])),
    };

    /// <summary>How many words one value takes where several values stand side by side.</summary>
    public virtual int Words => 1;

    /// <summary>Complains if it can't.</summary>
    public abstract bool TryRead(FieldText from, out object? value);

    /// <summary>Null for a type whose values take elements.</summary>
    public static TextForm? Of(Type type)
    {
        // A null in the table is an answer as well: this type was looked at and has no text form.
        if (Known.TryGetValue(type, out TextForm? known)) return known;
        // A class can hold its own kind, which then has no text form.
        Known[type] = null;
        // Replaces the null from above, which only had to stand while Make ran, so that a class
        // met again within itself finds an answer instead of recursing without end.
        return Known[type] = Make(type);
    }

    private static TextForm? Make(Type type)
    {
        // The order matters, as the first match wins: a class that reads its own text does so even
        // if it is an EngineObject or could be a row. A nullable type shares the form of its inner
        // type; that it may be left out is RowForm's concern.
        if (Nullable.GetUnderlyingType(type) is { } given) return Of(given);
        if (type.IsEnum) return new EnumForm(type);
        if (type.GetInterfaces().Any(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IFromText<>)))
            return (TextForm)Activator.CreateInstance(typeof(OwnForm<>).MakeGenericType(type))!;
        if (typeof(DesignerEventBase).IsAssignableFrom(type)) return new EventForm(type);
        if (typeof(EngineObject).IsAssignableFrom(type) || type.IsInterface) return new ReferenceForm(type);
        if (AuthoredType.ElementOf(type) is { } element) return Of(element) is { } entry ? new ListForm(type, entry) : null;
        // Primitives that the table lacks, such as char, end here without a form.
        return type.IsPrimitive || type.IsAbstract || !AuthoredType.CanAuthor(type) ? null : RowForm.Make(type);
    }
}

internal sealed class StringForm : TextForm
{
    public override bool TryRead(FieldText from, out object? value)
    {
        value = from.Text;
        return true;
    }
}

internal sealed class BoolForm : TextForm
{
    public override bool TryRead(FieldText from, out object? value)
    {
        // Case counts: "True" is refused.
        value = from.Text == "true";
        return from.Text is "true" or "false" || from.Expected("true or false");
    }
}

internal sealed class NumberForm<T> : TextForm where T : System.Numerics.INumber<T>
{
    /// <summary>
    /// Truncating 0.5 gives zero for whole-number types and stays 0.5 for the others. It only
    /// chooses the words of the complaint.
    /// </summary>
    private static readonly bool IsWhole = T.CreateTruncating(0.5) == T.Zero;

    public override bool TryRead(FieldText from, out object? value)
    {
        // The invariant culture makes the point the decimal sign on every machine. A number beyond
        // the range of a whole type fails, such as 300 for a byte.
        bool isNumber = T.TryParse(from.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out T? number);
        value = number;
        return isNumber || from.Expected(IsWhole ? "a whole number" : "a number");
    }
}

/// <summary>A fixed count of numbers: a place, a size.</summary>
internal sealed class NumbersForm(int count, Func<float[], object> make) : TextForm
{
    /// <summary>
    /// One array serves all reads, so make must copy the numbers out and not keep the array.
    /// </summary>
    private readonly float[] _numbers = new float[count];

    public override int Words => count;

    public override bool TryRead(FieldText from, out object? value)
    {
        value = null;
        if (!TryReadNumbers(from.Text, _numbers)) return from.Expected($"{count} numbers");
        value = make(_numbers);
        return true;
    }

    /// <summary>Reads exactly as many numbers as there is room for.</summary>
    public static bool TryReadNumbers(ReadOnlySpan<char> text, Span<float> into)
    {
        int at = 0;
        foreach (System.Range word in new Words(text))
        {
            // Too many words fail here, before anything is written past the end; too few fail at
            // the last line, as "1 2" does with room for three.
            if (at == into.Length) return false;
            if (!float.TryParse(text[word], NumberStyles.Float, CultureInfo.InvariantCulture, out into[at++])) return false;
        }
        return at == into.Length;
    }
}

internal sealed class EnumForm(Type type) : TextForm
{
    private readonly string[] _names = Enum.GetNames(type);

    public override bool TryRead(FieldText from, out object? value)
    {
        foreach (string name in from.Text.Split('|', StringSplitOptions.TrimEntries))
        {
            // Checked by hand because Enum.Parse would accept bare digits too. Empty text is no
            // name either and is refused.
            if (_names.Contains(name, StringComparer.OrdinalIgnoreCase)) continue;
            value = null;
            return from.Unknown(_names.Length > 6 ? $"a value of {type.Name}" : string.Join(" or ", _names), name, _names);
        }
        // Enum.Parse wants commas between names and ignores the blanks around them: "left | top"
        // becomes "left , top", and the values are combined bit by bit.
        value = Enum.Parse(type, from.Text.Replace('|', ','), ignoreCase: true);
        return true;
    }
}

/// <summary>A type that reads its texts itself.</summary>
internal sealed class OwnForm<T> : TextForm where T : IFromText<T>
{
    public override bool TryRead(FieldText from, out object? value)
    {
        // Counted beforehand to notice whether the class has complained itself. Only if it failed
        // in silence does the general complaint with its name follow.
        int complaints = from.Loading.Errors.Count;
        bool isRead = T.TryRead(from, out T? own);
        value = own;
        return isRead || from.Loading.Errors.Count > complaints || from.Expected(typeof(T).Name);
    }
}
