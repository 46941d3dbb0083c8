namespace Engine;

/// <summary>Two assets with one key: what a save file says about one would end up in the other.</summary>
public sealed class KeysAreUnique : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        Dictionary<string, AuthoredThing> known = [];
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not AuthoredAsset { IsTemplate: false } asset) continue;
            if (AuthoredClass.Of(asset.GetType()).Key?.Get(asset) is not string key || known.TryAdd(key, thing)) continue;
            AuthoredThing first = known[key].AtUse;
            content.Complain(thing.AtUse,
                $"{first.File}{MarkupDocument.Extension}({first.Line}) has the key \"{key}\" already: save files would mix them up");
        }
    }
}
