namespace OstrelExtra.DataArchitecture;

/// <summary>Gives numbers by their places in a list of labels.</summary>
public interface IValuesGiver
{
    IReadOnlyList<string> GivingLabels { get; }

    /// <summary>Told the place of a number that has changed.</summary>
    Action<int>? OnGivingValueChanged { get; set; }

    double GetGivingValue(int index);
}
