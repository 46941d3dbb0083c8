namespace Engine;

/// <summary>Two assets of one class and one name: whoever asks for the name gets only the first.</summary>
public sealed class NamesAreUnique : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        Dictionary<(Type, string), AuthoredThing> known = [];
        foreach (AuthoredThing part in content.Parts)
        {
            if (part.Thing is not AuthoredAsset { IsTemplate: false } asset) continue;
            // Assets with a key are found by that: every world has its own money.
            if (AuthoredClass.Of(asset.GetType()).Key != null) continue;
            (Type Type, string Name) key = (asset.GetType(), asset.Name);
            if (known.TryAdd(key, part)) continue;
            AuthoredThing first = known[key];
            string place = $"{first.File}{MarkupDocument.Extension}({first.Line})";
            content.Complain(part, $"{place} has {Article.For(key.Type)} \"{key.Name}\" already");
        }
    }
}
