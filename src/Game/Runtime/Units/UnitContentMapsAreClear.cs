using Engine;

namespace Brackwen.UnitMappingFeature;

/// <summary>Every place has one content.</summary>
public sealed class UnitContentMapsAreClear : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not UnitContentMap map) continue;
            try
            {
                map.GetUnitIdList();
            }
            catch (InvalidOperationException exception)
            {
                content.Complain(thing, exception.Message);
            }
        }
    }
}
