namespace Brackwen.MachineFeatureV2;

public sealed class MachineDisplay3D_EmojiHandler;
