using Engine;

namespace Varrow;

/// <summary>What a template shows is copied with it. Another template never gets data, so what is bound to that stays as it is for ever.</summary>
public sealed class BindingsStayInTheirCopy : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        HashSet<SceneObject> templates = [.. content.Parts.Select(static part => part.Thing).OfType<SceneObject>()];
        foreach (AuthoredThing part in content.Parts)
        {
            if (part.Thing is not SceneObject template) continue;
            foreach (DataBinder binder in template.GetAllInChildren<DataBinder>(includeInactive: true))
                if (binder.provider is SceneComponent source && source.Object.Root is var other && other != template && templates.Contains(other))
                    content.Complain(part, $"\"{template.Name}\" is bound to \"{source.Object.Name}\" in the template \"{other.Name}\", which never gets data");
        }
    }
}
