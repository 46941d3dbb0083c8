using System.Collections;
using Engine;
using KZRA.Core.Reflection;

namespace GameFrameworkV1;

/// <summary>Values that players are used to. Whoever changes one on purpose changes it here, too.</summary>
public sealed class ExpectedValues : AuthoredAsset
{
    [Body] public List<Expected> values = [];

    public sealed class Expected
    {
        public string label = "";

        /// <summary>Where the value stands: <c>@game/yard/world#yard.offlineFactor</c>.</summary>
        [Needed] public ReflectionTarget of = null!;

        /// <summary>The value as content files write it.</summary>
        [Authored] private string _is = "";

        /// <summary>Null if all is well.</summary>
        internal string? Fault => Write(of.Value) is var found && found == _is ? null : $"{label}: {found} >< {_is}";

        private static string Write(object? value) => value switch
        {
            bool flag => flag ? "true" : "false",
            IEnumerable list and not string => string.Join("; ", list.Cast<object?>().Select(Write)),
            _ => $"{value}",
        };
    }
}

public sealed class ValuesAreAsExpected : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not ExpectedValues sheet) continue;
            foreach (ExpectedValues.Expected expected in sheet.values)
                if (expected.Fault is { } fault) content.Complain(thing, fault);
        }
    }
}
