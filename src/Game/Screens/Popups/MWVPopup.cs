using Varrow;

/// <summary>Machines, workers and vehicles, each on a tab.</summary>
public sealed class MWVPopup : Popup;
