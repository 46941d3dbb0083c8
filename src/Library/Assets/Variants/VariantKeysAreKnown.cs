/*
 * Gathers the keys of the default look from each VariantManager in the content, then complains of
 * every key that a VariantConfig or VariantSetter names and that set lacks.
 */
using Engine;

namespace Pellmark.Variant;

/// <summary>Whatever a component or a look names must have a value in the default look, once.</summary>
public sealed class VariantKeysAreKnown : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        // Without a manager or default look this stays empty, and every named key is complained
        // of.
        HashSet<string> known =
        [
            .. content.Things.Select(thing => thing.Thing).OfType<VariantManager>()
                .SelectMany(manager => manager.DefaultVariant?.entries ?? [])
                .Select(entry => entry.key),
        ];
        foreach (AuthoredThing thing in content.Things)
        {
            IEnumerable<string> keys = thing.Thing switch
            {
                VariantConfig config => config.entries.Select(entry => entry.key),
                VariantSetter setter => setter.entries.Select(entry => entry.key),
                _ => [],
            };
            foreach (string key in keys)
                if (!known.Contains(key)) content.Complain(thing, $"the default look has no \"{key}\"");
            // FindEntry keeps the first entry of a key, so a second would be ignored; setters may
            // repeat one for several targets.
            if (thing.Thing is VariantConfig && keys.GroupBy(key => key).FirstOrDefault(same => same.Count() > 1) is { } twice)
                content.Complain(thing, $"\"{twice.Key}\" stands there twice");
        }
    }
}
