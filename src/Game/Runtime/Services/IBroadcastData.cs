namespace Brackwen;

/// <summary>A message between features that do not know each other.</summary>
public interface IBroadcastData;
