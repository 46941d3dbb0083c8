using System.Reflection;
using Engine;

namespace GameFrameworkV1;

/// <summary>A text that names a content by its id must name one of the right kind.</summary>
public sealed class ContentIdsLeadSomewhere : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        Dictionary<string, AssetContent> known = [];
        foreach (AuthoredThing thing in content.Things)
            if (thing.Thing is AssetContent { IsTemplate: false } listed) known[listed.GlobalContentId] = listed;
        foreach (AuthoredThing thing in content.Things)
        {
            foreach (FieldInfo field in AuthoredType.Of(thing.Thing.GetType()).Fields)
            {
                if (field.GetCustomAttribute<ContentIdSelectorAttribute>() is not { } selector) continue;
                if (field.GetValue(thing.Thing) is not string { Length: > 0 } id || selector.TargetType.IsInstanceOfType(known.GetValueOrDefault(id))) continue;
                content.Complain(thing, $"there is no {selector.TargetType.Name} with the id \"{id}\"");
            }
        }
    }
}
