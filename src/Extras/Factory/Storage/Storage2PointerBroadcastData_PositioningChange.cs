namespace Brackwen.StorageFeature;

/// <summary>The place in the world where a pointer's storage is served has moved.</summary>
public sealed record Storage2PointerBroadcastData_PositioningChange(IStorage2Pointer StoragePointer) : IBroadcastData;
