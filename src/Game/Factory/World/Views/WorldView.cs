using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Hands a world on to the views below.</summary>
public sealed class WorldView : View<World>;
