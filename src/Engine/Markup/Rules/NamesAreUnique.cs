namespace Engine;

/// <summary>Two assets of one class and one name: whoever asks for the name gets only the first.</summary>
public sealed class NamesAreUnique : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        Dictionary<(Type, string), AuthoredThing> known = [];
        foreach (AuthoredThing part in content.Parts)
        {
            if (part.Thing is not AuthoredAsset { IsTemplate: false } asset || known.TryAdd((asset.GetType(), asset.Name), part)) continue;
            AuthoredThing first = known[(asset.GetType(), asset.Name)];
            content.Complain(part, $"{first.File}{MarkupDocument.Extension}({first.Line}) has a {asset.GetType().Name} \"{asset.Name}\" already");
        }
    }
}
