namespace Brackwen;

/// <summary>Stands in older saves for what the game no longer has.</summary>
[SerializationMigrated(0, "Holidays.OfflineEventTimerCSO+EventState")]
public sealed class PlaceholderClassForRemovedClassesForSaveMigration;
