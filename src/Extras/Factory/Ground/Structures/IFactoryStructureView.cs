using KZRA.Core.MVC;

namespace Brackwen.FactoryZoneFeature;

public sealed class IFactoryStructureView : View<IFactoryStructure>;
