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
            if (activator.src.Value == null) content.Complain(thing, $"{activator.src.Container} has no parameter \"{activator.src.key}\"");
            else if (activator.dst.Value == null) content.Complain(thing, $"{activator.dst.Container} has no parameter \"{activator.dst.key}\"");
            else if (!activator.IsPossible) content.Complain(thing, $"{activator.mode} is not possible with \"{activator.dst.key}\"");
        }
    }
}
