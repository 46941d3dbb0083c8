namespace OstrelExtra.Composition;

/// <inheritdoc cref="ACostCSOView"/>
public sealed class ACostCSOView2 : ACostCSOView2<ACostCSO>;
