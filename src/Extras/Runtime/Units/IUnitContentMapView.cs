using KZRA.Core.MVC;

namespace Brackwen.UnitMappingFeature;

public class IUnitContentMapView : View<IUnitContentMap>;
