using Engine;

namespace Brackwen.MachineFeatureV2;

/// <summary>Lets a machine show how it feels about its income.</summary>
[DeclaredOnly]
public sealed class MachineDisplay3D_EmojiHandler;
