namespace Engine;

/// <summary>What a button calls in its template is copied with it. Another template is never seen, so calling that does nothing.</summary>
public sealed class CallsStayInTheirCopy : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        HashSet<object> templates = new(content.Parts.Select(static part => part.Thing), ReferenceEqualityComparer.Instance);
        foreach (AuthoredValue value in content.Values)
        {
            if (value.Value is not WiredCall { Target: { } target } call || value.Owner.Thing is not SceneComponent owner) continue;
            SceneObject? root = (target as SceneObject ?? (target as SceneComponent)?.Object)?.Root;
            if (root != null && root != owner.Object.Root && templates.Contains(root))
                content.Complain(value.Owner, $"{call.Member} would be called on the template \"{root.Name}\", which nobody sees");
        }
    }
}
