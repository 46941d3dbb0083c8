/*
 * Checks authored views without running them: each chain's data path is resolved against the
 * view's type, step by step, and a path with an invalid step is reported.
 */
using Engine;
using KZRA.Core.Reflection;

namespace KZRA.Core.MVC;

/// <summary>What a view hands on can be found in it.</summary>
public sealed class ViewChainsLeadSomewhere : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not View { chains: { } handedOn } view) continue;
            foreach (ViewChain chain in handedOn.chains)
            {
                for (ReflectionAddress? step = ReflectionAddress.GetOrCreate(view.GetType(), chain.dataPath); step != null; step = step.NextAddress)
                {
                    if (!step.IsInvalid) continue;
                    content.Complain(thing, $"{view.GetType().Name} has no {chain.dataPath}");
                    // One complaint per chain is enough; the loop then goes on with the view's
                    // next chain.
                    break;
                }
            }
        }
    }
}
