/*
 * Turns bindings from content files into components on a scene object, with a DataBinder that
 * reads a path from a source and writes to a member. Bind builds the chain from the field
 * backwards: each formatter takes the current target as its own, and its input becomes the new
 * target. Values then run from DataBinder through NumberFormatter and Formatter, where these are
 * needed, to the field.
 */
using Engine;
using OstrelExtra.DataArchitecture;

namespace Varrow;

/// <summary>Makes what keeps fields up to date that content files bind or translate.</summary>
internal sealed class BindingMaker : IBindingMaker
{
    /// <summary>Shows 1.53 as 1.5, and 1500 as 1.5k.</summary>
    private const string Amount = "Amount";

    /// <summary>The same without parts of a coin.</summary>
    private const string Money = "Money";

    /// <summary>Shows one digit more, for small steps of large numbers.</summary>
    private const string Precise = "Precise";

    private const string Number = "{0:0.#}", PreciseNumber = "{0:0.##}";

    /// <summary>
    /// All money formatters share this one entry, so a change to it would reach each of them.
    /// </summary>
    private static readonly NumberFormatter.ValueEntry WholeCoins =
        new() { compare = new(ValueOperator.Operator.Less, 1000), modify = NumberFormatter.ValueModify.Round };

    public IReadOnlyCollection<string> Converters { get; } = [.. Enum.GetNames<DataConverter.Type>(), Amount, Money, Precise];

    public IReadOnlyCollection<string>? Keys => Localizer.FindKeys();

    /// <summary>
    /// Agrees with Bind, which wraps a source that is no provider and hands out the source itself
    /// as data.
    /// </summary>
    public Type? DataOf(EngineObject source) => source is IDataProvider provider ? provider.GetDataType() : source.GetType();

    public IReadOnlyList<string> ChangesOf(EngineObject source) =>
        (source as IDataProvider)?.BindingFilters ?? (source as IDataHolder)?.DataChannelLabels ?? [];

    public void Bind(SceneObject on, Binding binding)
    {
        // The second name stays with the field while target moves to a formatter, so the Else
        // value is written without passing through one.
        DataBinder.Member target = ToMember(binding.Target), otherwise = target;
        string? format = binding.Format;
        // "~price" gives the key "price": the text after the sign is looked up, not used as a
        // format.
        if (format is ['~', .. string key])
        {
            Formatter formatter = on.Add<Formatter>();
            formatter.target = target;
            // The translation fills Template and the bound value Param1, so the format is cleared
            // below.
            Translate(on, new(formatter, nameof(Formatter.Template)), key);
            (target, format) = (new(formatter, nameof(Formatter.Param1)), null);
        }
        if (binding.Converter is Amount or Money or Precise)
        {
            string number = binding.Converter == Precise ? PreciseNumber : Number;
            NumberFormatter formatter = on.Add<NumberFormatter>();
            formatter.target = target;
            // "+{0}" becomes "+{0:0.#}", which keeps the words around the number; without a format
            // the number pattern stands alone.
            formatter.defaultFormatEntry = new() { toSecuredDouble = true, format = format?.Replace("{0}", number) ?? number };
            if (binding.Converter == Money) formatter.valueEntries.Add(WholeCoins);
            (target, format) = (new(formatter, nameof(NumberFormatter.SetValue_Double)), null);
        }

        // A missing converter fails to parse, and the type then follows what the target takes,
        // which may be a formatter's input by now.
        if (!Enum.TryParse(binding.Converter, out DataConverter.Type type)) type = DataConverter.For(target.SetType);
        if (target.SetType == typeof(string)) format ??= "{0}";
        // The format makes a text of it, and may want the number.
        if (format != null && type == DataConverter.Type.String) type = DataConverter.Type.None;

        DataBinder binder = on.Add<DataBinder>();
        binder.provider = binding.Source as IDataProvider ?? Wrap(on, binding.Source);
        binder.flag = binding.Changes;
        binder.targets =
        [
            new()
            {
                // "player.gold" gives two steps, and an empty path gives none.
                paths = binding.Path.Split('.', StringSplitOptions.RemoveEmptyEntries),
                converter = new() { type = type },
                format = format ?? "",
                target = target,
                otherwise = binding.Else == null ? null : new(otherwise, binding.Else),
            },
        ];
    }

    /// <summary>
    /// One Localizable gathers all translated members of an object, whereas Bind adds a new
    /// DataBinder at each call.
    /// </summary>
    public void Translate(SceneObject on, MemberOf target, string key) =>
        on.GetOrAdd<Localizable>().targets.Add(new() { key = key, target = ToMember(target) });

    private static DataBinder.Member ToMember(MemberOf member) => new(member.Thing, member.Name);

    private static ObjectDataProvider Wrap(SceneObject on, EngineObject source)
    {
        ObjectDataProvider provider = on.Add<ObjectDataProvider>();
        provider.Data = source;
        return provider;
    }
}
