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
        foreach (AuthoredValue value in content.Values)
        {
            if (value.Field.GetCustomAttribute<ContentIdSelectorAttribute>() is not { } selector) continue;
            if (value.Value is not string { Length: > 0 } id || selector.TargetType.IsInstanceOfType(known.GetValueOrDefault(id))) continue;
            content.Complain(value.Owner, $"there is no {selector.TargetType.Name} with the id \"{id}\"");
        }
    }
}
