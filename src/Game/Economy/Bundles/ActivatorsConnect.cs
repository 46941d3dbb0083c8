using Engine;

namespace Varrow.Idle;

/// <summary>An activator must name two parameters that there are, of which the second can take the first.</summary>
public sealed class ActivatorsConnect : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not Activator activator) continue;
            if ((activator.src.Value == null ? activator.src : activator.dst.Value == null ? activator.dst : null) is { } missing)
                content.Complain(thing, $"{missing.Container} has no parameter \"{missing.key}\"");
            else if (!activator.IsPossible)
                content.Complain(thing, $"{activator.mode} is not possible with \"{activator.dst.key}\"");
        }
    }
}
