using System.Globalization;
using OstrelExtra.Composition;
using Varrow;

/// <summary>A text whose places <c>{0}</c>, <c>{1}</c> and so on are filled from a list.</summary>
public sealed class Mission2DescriptorStringInterp : Mission2Descriptor
{
    public string description = "";
    [LocaleKey] public string locale = "";
    public List<Element> elements = [];

    public override string GetDescription(Mission2Data? data) =>
        string.Format(Localizer.Numbers, locale.Length == 0 ? description : T._(locale), [.. elements.Select(element => element.GetValue(data))]);

    public sealed class Element
    {
        public Type type;
        public string fixedString = "";

        /// <summary>The key of the text, in place of the fixed one.</summary>
        [LocaleKey] public string locale = "";

        public ValueCSO? cso;

        /// <summary>Reads any value of any asset.</summary>
        public DataBinder.Member? reflection;

        public bool formatAsNumber;
        public string numberFormat = "{0:0.##}";

        public enum Type { String = 0, Reflection = 1, CSO = 2, TargetValue = 3, CurrentValue = 4, InitValue = 5 }

        public string GetValue(Mission2Data? data) => type switch
        {
            Type.String => locale.Length == 0 ? fixedString : T._(locale),
            Type.Reflection when formatAsNumber =>
                FormatNumber(reflection?.GetValue() is IConvertible value and not string ? value.ToDouble(CultureInfo.InvariantCulture) : 0),
            Type.Reflection => reflection?.GetValue()?.ToString() ?? "",
            Type.CSO when formatAsNumber => FormatNumber(cso?.NumberValue ?? 0),
            Type.CSO => cso?.ToString() ?? "",
            Type.TargetValue => FormatNumber(data?.TargetValue ?? 0),
            Type.CurrentValue => FormatNumber(data?.CurrentValue ?? 0),
            Type.InitValue => FormatNumber(data?.InitialValue ?? 0),
            _ => "???",
        };

        private string FormatNumber(double value) => string.Format(Localizer.Numbers, numberFormat, value);
    }
}

/// <summary>Names the milestone of a live event that the mission waits for.</summary>
public sealed class Mission2DescriptorEventMilestone : Mission2Descriptor
{
    [LocaleKey] public string locale = "";

    public override string GetDescription(Mission2Data? data) =>
        Mission.GetChildren<ActionReceiverCSO>().Select(static receiver => receiver.actionFilter).OfType<EventMilestoneReachedActionFilterCSO>()
            .FirstOrDefault() is { } filter
            ? string.Format(Localizer.Numbers, T._(locale), filter.milestoneReached) : "EMPTY";
}
