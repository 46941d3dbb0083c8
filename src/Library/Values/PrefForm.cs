using System.Globalization;
using Engine;

namespace KZRA.Core;

/// <summary>How a kind of value is kept in the preferences.</summary>
/// <param name="Get">Takes the key and what to answer if it is missing.</param>
public sealed record PrefForm<T>(Func<string, T, T> Get, Action<string, T> Set);

public static class PrefForms
{
    public static readonly PrefForm<int> Int = new(Preferences.GetInt, Preferences.SetInt);
    public static readonly PrefForm<float> Float = new(Preferences.GetFloat, Preferences.SetFloat);
    public static readonly PrefForm<string?> Text = new(
        (key, otherwise) => Preferences.GetText(key, otherwise!), (key, value) => Preferences.SetText(key, value ?? ""));
    public static readonly PrefForm<bool> Bool = new(
        (key, otherwise) => Preferences.GetInt(key, otherwise ? 1 : 0) > 0, (key, value) => Preferences.SetInt(key, value ? 1 : 0));
    public static readonly PrefForm<long> Long = new(
        (key, otherwise) =>
            long.TryParse(Preferences.GetText(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out long value)
                ? value : otherwise,
        (key, value) => Preferences.SetText(key, value.ToString(CultureInfo.InvariantCulture)));
    public static readonly PrefForm<double> Double = new(
        (key, otherwise) =>
            double.TryParse(Preferences.GetText(key), NumberStyles.Float, CultureInfo.InvariantCulture, out double value)
                ? value : otherwise,
        (key, value) => Preferences.SetText(key, value.ToString("R", CultureInfo.InvariantCulture)));
}
