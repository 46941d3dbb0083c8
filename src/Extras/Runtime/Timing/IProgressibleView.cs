using KZRA.Core.MVC;

namespace Brackwen.TimingFeature;

/// <summary>Passes a progress on to the views chained to it.</summary>
public sealed class IProgressibleView : View<IProgressible>;
