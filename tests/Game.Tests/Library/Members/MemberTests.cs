using System.Reflection;
using Engine;
using KZRA.Core;
using KZRA.Core.Reflection;
using static KZRA.Core.ReflectionUtils;

namespace Game.Tests.Library;

public class MemberTests
{
    [Fact]
    public void Private_members_of_bases_follow_the_own_ones()
    {
        Assert.Equal(["Tall", "Neighbour", "Known", "Shared", "_hidden"], Names(true));
        Assert.Equal(["Tall", "Neighbour", "Known", "Shared"], Names(false));
        Assert.Same(
            GetMembers_Cached(typeof(Oak), "Tall", CommonFlags, true),
            GetMembers_Cached(typeof(Oak), "Tall", CommonFlags, true));

        static IEnumerable<string> Names(bool includeParentPrivate) =>
            GetAllFields(typeof(Oak), CommonFlags, includeParentPrivate).Select(field => field.Name);
    }

    [Fact]
    public void Private_state_is_read_and_written()
    {
        Oak oak = new();
        ReflectionQuickUtils.SetFieldValue(oak, "_hidden", 5);
        Assert.Equal(5, ReflectionQuickUtils.GetFieldValue(oak, "_hidden"));
        Assert.Throws<MissingMemberException>(() => ReflectionQuickUtils.GetFieldValue(oak, "_hiden"));
        SetMemberInfoValue(typeof(Oak).GetProperty("ReadOnly"), oak, 7);
        Assert.Equal(1, oak.ReadOnly);
    }

    [Fact]
    public void Types_are_found_by_any_name()
    {
        Assert.Equal(typeof(Oak), TypeUtils.GetTypeEasySearch("memberTESTS+oak") ?? TypeUtils.GetTypeEasySearch("oak"));
        Assert.Null(TypeUtils.GetTypeEasySearch("no such type"));
        Assert.Null(TypeUtils.GetType(" "));
        Assert.Equal([typeof(Tree), typeof(Oak)], TypeUtils.GetSubTypes<Tree>().OrderBy(type => type != typeof(Tree)));
        Assert.True(IsAssignableToGenericType(typeof(List<int>), typeof(IEnumerable<>)));
    }

    [Fact]
    public void Developers_find_types_and_members_in_lists()
    {
        Type[] types = [typeof(Tree), typeof(Oak), typeof(Grove)];
        Assert.Equal(types, TypeUtils.CommonTypeFilter("  ", null, types));
        Assert.Equal([typeof(Oak)], TypeUtils.CommonTypeFilter("T:Tree membertests oak", null, types));

        List<Type>? include = null, exclude = null;
        TypeUtils.CommonTypeFilter2_EditorSearch("converter;!TextBuilder_V2", out bool includeAll, ref include, ref exclude);
        Assert.False(includeAll);
        Assert.Equal((typeof(Converter), typeof(TextBuilder_V2)), (Assert.Single(include!), Assert.Single(exclude!)));

        Assert.True(TypeUtils.IsTypeSearchableWithString(typeof(Oak), "tree"));
        Assert.True(TypeUtils.IsTypeSearchableWithString(typeof(TextBuilder_V2), "iflagtrigger"));
        Assert.False(TypeUtils.IsTypeSearchableWithString(typeof(Tree), "oak"));

        IEnumerable<MemberInfo> seen = typeof(Oak).GetMembers(AllFlags).Where(IsMemberInfoNiceToSee);
        Assert.Equal(["Grow", ".ctor", "ReadOnly", "Tall", "Neighbour"], seen.Select(member => member.Name));
        Assert.Equal("<Single,Int32>", GetParamsAndReturnString(new DesignerEvent<float, int>(), false));
        Assert.Equal(" - Boolean", GetParamsAndReturnString(typeof(Func<bool>), false));
        Assert.Equal("<System.String> - System.Boolean", GetParamsAndReturnString(string.IsNullOrEmpty, true));
    }

    [Fact]
    public void An_event_of_any_kind_can_call_a_plain_method()
    {
        Oak oak = new();
        MethodInfo grow = typeof(Oak).GetMethod(nameof(Oak.Grow))!;
        Action<string, int> handler = (Action<string, int>)CreateBridgeDelegate(typeof(Action<string, int>), grow, oak);
        handler("ignored", 3);
        Assert.Equal(1, oak.Tall);
    }

    [Fact]
    public void A_path_is_read_and_written_step_by_step()
    {
        using GameRun run = new();
        Oak oak = new() { Neighbour = new() { Neighbour = new() } };
        ReflectionChain chain = ReflectionChain.GetOrCreate(oak, "Neighbour.Neighbour._hidden");
        chain.SetFinalValue(oak, 9);
        Assert.Equal(9, chain.GetFinalValue(oak));
        Assert.Equal([oak, oak.Neighbour, oak.Neighbour.Neighbour, 9], chain.IterateValues(oak));
        Assert.Null(chain.GetFinalValue(oak.Neighbour));
        Assert.Same(chain, ReflectionChain.GetOrCreate(new Oak(), "Neighbour.Neighbour._hidden"));
        Assert.Same(oak, ReflectionChain.GetOrCreate(oak, "").GetFinalValue(oak));
        Assert.Equal(3, ReflectionChain.GetOrCreate(oak, "Neighbour..Hidden").GetFinalValue(oak));
        Assert.Empty(Log.Lines);
    }

    [Fact]
    public void A_broken_path_says_where()
    {
        using GameRun run = new();
        SceneObject parent = new("yard"), child = new("sign");
        child.Transform.SetParent(parent.Transform);
        ReflectionWrapper.PushContext(child);
        ReflectionChain.GetOrCreate(new Oak(), "Neighbour.Nobody.Name").SetFinalValue(new Oak(), 1);
        ReflectionWrapper.PopContext();
        string log = string.Join('\n', Log.Lines);
        Assert.Contains("[Reflection] Chain", log);
        Assert.Contains("Cant find <Nobody>", log);
        Assert.Contains("No next type", log);
        Assert.Contains("Cant find final target", log);
        Assert.Contains("\nyard sign (SceneObject)", log);
    }

    [Theory]
    [InlineData(Converter.Type.Bool, 0, true)]
    [InlineData(Converter.Type.Int, 2.5, 2)]
    [InlineData(Converter.Type.Float, "1.5", 1.5f)]
    [InlineData(Converter.Type.String, null, "")]
    [InlineData(Converter.Type.StringTitleCase, "old oak", "Old Oak")]
    [InlineData(Converter.Type.StringGameDouble, 1234, "1.23k")]
    [InlineData(Converter.Type.EngineObject, 1234, null)]
    [InlineData(Converter.Type.None, 1234, 1234)]
    public void Values_are_converted(Converter.Type type, object? from, object? to) =>
        Assert.Equal(to, new Converter(type, flip: true).Convert(from));

    [Fact]
    public void Compiled_access_reaches_fields_and_properties()
    {
        Oak oak = new();
        FieldInfo tall = typeof(Oak).GetField(nameof(Oak.Tall))!;
        ((Action<Oak, int>)ReflectionMemberInfoUtils.CreateSetterDelegate(tall)!)(oak, 4);
        Assert.Equal(4, ((Func<Oak, int>)ReflectionMemberInfoUtils.CreateGetterDelegate(tall)!)(oak));
        Assert.Equal(1, ((Func<Oak, int>)ReflectionMemberInfoUtils.CreateGetterDelegate(typeof(Oak).GetProperty("ReadOnly"))!)(oak));
    }

    [Fact]
    public void All_places_for_a_value_are_found()
    {
        Grove grove = new() { Trees = [new() { Tall = 1 }, new() { Tall = 2 }] };
        grove.Trees[0].Neighbour = grove.Trees[1];
        grove.Trees[1].Neighbour = grove.Trees[0];
        FieldTraversal<Oak> oaks = new(grove);
        Assert.Equal(
            ["Best", "Trees.#0", "Trees.#0.Neighbour", "Trees.#0.Neighbour.Neighbour", "Trees.#1"],
            oaks.GetEntries().Select(entry => entry.ParentPath).Order());
        Assert.Equal(5, oaks.Count());
        Assert.Equal(3, new FieldTraversal<Oak>(grove, _ => false).Count());
        Assert.Equal(['o', 'a', 'k'], new FieldTraversal<char>(grove).GetValues());
    }

    [Theory]
    [InlineData("_hidden", 3)]
    [InlineData("Neighbour", null)]
    [InlineData("", null)]
    public void An_author_can_name_a_field(string name, object? expected)
    {
        OstrelExtra.FieldFinder<Oak, int?> finder = new() { fieldName = name };
        Assert.Equal((expected, name != ""), (finder.Find(new()), finder.IsValid));
        Assert.Null(finder.Find(null));
    }

    public class Tree
    {
        public int Known;
        protected int Shared;
        private int _hidden = 3;

        public int Hidden => _hidden;
    }

    public class Oak : Tree
    {
        public int Tall;
        public Oak? Neighbour;

        public int ReadOnly => 1;

        public void Grow() => Tall++;
    }

    public class Grove
    {
        public List<Oak> Trees = [];
        public Oak? Best;
        public string Name = "oak";
    }
}
