using System.Reflection;
using Engine;

namespace Game.Tests.Runtime;

public class RunStateTests
{
    /// <summary>Their statics belong to each of their uses, and nobody lists those: the mark would do nothing.</summary>
    [Fact]
    public void Generic_classes_register_what_begins_anew_and_mark_nothing()
    {
        const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        Assert.DoesNotContain(
            TypeCatalog.All.Where(static type => type.ContainsGenericParameters)
                .SelectMany(static type => type.GetFields(Statics).Append<MemberInfo>(type)),
            static member => member.IsDefined(typeof(RunStateAttribute), inherit: false));
    }
}
