using Engine;
using OstrelExtra.DataArchitecture;

namespace Varrow;

/// <summary>Makes what keeps fields up to date that content files bind or translate.</summary>
internal sealed class BindingMaker : IBindingMaker
{
    /// <summary>Shows 1.53 as 1.5, and 1500 as 1.5k.</summary>
    private const string Amount = "Amount";

    /// <summary>Shows 1.53 as 2, and 1500 as 1.5k: there are no parts of a coin.</summary>
    private const string Money = "Money";

    /// <summary>Shows one digit more, for small steps of large numbers.</summary>
    private const string Precise = "Precise";

    /// <summary>Shows 1.53 as 1.5, and 41.3 as 41: what comes in some time is never quite the same.</summary>
    private const string Rate = "Rate";

    private const string Number = "{0:0.#}", PreciseNumber = "{0:0.##}";

    private static readonly NumberFormatter.ValueEntry WholeCoins =
        new() { compare = new(ValueOperator.Operator.Less, 1000), modify = NumberFormatter.ValueModify.Round };

    private static readonly NumberFormatter.ValueEntry WholeFromTen =
        new() { compare = new(ValueOperator.Operator.GEqual, 10), modify = NumberFormatter.ValueModify.Round };

    public IReadOnlyCollection<string> Converters { get; } = [.. Enum.GetNames<DataConverter.Type>(), Amount, Money, Precise, Rate];

    public IReadOnlyCollection<string>? Keys => Localizer.FindKeys();

    public bool HasKey(string key)
    {
        if (Keys?.Contains(key) != false) return true;
        // It may stand with its feature, whose file comes later.
        Assets.ReadAhead<FeatureTexts>();
        return Keys!.Contains(key);
    }

    public Type? DataOf(EngineObject source) => source is IDataProvider provider ? provider.GetDataType() : source.GetType();

    public IReadOnlyList<string> ChangesOf(EngineObject source) =>
        (source as IDataProvider)?.BindingFilters ?? (source as IDataHolder)?.DataChannelLabels ?? [];

    public void Bind(SceneObject on, Binding binding)
    {
        DataBinder.Member field = ToMember(binding.Target), target = field;
        string? format = binding.Format;
        // What shapes the value stands between the binder and the field.
        if (format is ['~', .. string key]) (target, format) = (AddTranslation(on, key, target), null);
        if (binding.Converter is Amount or Money or Precise or Rate)
            (target, format) = (AddNumberFormat(on, format, binding.Converter, target), null);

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
                paths = binding.Path.Split('.', StringSplitOptions.RemoveEmptyEntries),
                converter = new() { type = type },
                format = format ?? "",
                target = target,
                otherwise = binding.Else == null ? null : new(field, binding.Else),
            },
        ];
    }

    /// <summary>Puts what it gets into a translated text, and that into the target.</summary>
    private DataBinder.Member AddTranslation(SceneObject on, string key, DataBinder.Member target)
    {
        Formatter formatter = on.Add<Formatter>();
        formatter.target = target;
        Translate(on, new(formatter, nameof(Formatter.Template)), key);
        return new(formatter, nameof(Formatter.Param1));
    }

    /// <summary>Writes the number that it gets in short into the target.</summary>
    private static DataBinder.Member AddNumberFormat(SceneObject on, string? format, string converter, DataBinder.Member target)
    {
        string number = converter == Precise ? PreciseNumber : Number;
        NumberFormatter formatter = on.Add<NumberFormatter>();
        formatter.target = target;
        formatter.defaultFormatEntry = new() { toSecuredDouble = true, format = format?.Replace("{0}", number) ?? number };
        if (converter is Money or Rate) formatter.valueEntries.Add(converter == Money ? WholeCoins : WholeFromTen);
        return new(formatter, nameof(NumberFormatter.SetValue_Double));
    }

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
