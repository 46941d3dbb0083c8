/*
 * Keeps classes in the assembly where they belong, and checks that the extra assembly is loaded
 * only on demand. The first test compares the names used in content with the types in each
 * assembly. The second starts the game's code in a separate load context, because the test process
 * already knows all the classes.
 */
using System.Reflection;
using System.Runtime.Loader;
using Brackwen;
using Engine;
using Extras;
using OstrelExtra;
using OstrelExtra.Composition;
using Player;
using Services;

namespace Game.Tests.Content;

/// <summary>What the game uses stands in <c>src/Library</c> and <c>src/Game</c>; what it doesn't, in <c>src/Extras</c>.</summary>
public class ExtrasTests
{
    [Fact]
    public void Each_class_stands_where_it_belongs()
    {
        HashSet<string> inContent = UsedClasses.InContent(behind: ""), elements = UsedClasses.InContent(behind: "<");
        Type[] own = [.. new[] { typeof(Surroundings), typeof(GameParts) }.SelectMany(static one => one.Assembly.GetTypes())];
        Type[] others = [.. new[] { typeof(OutsideParties), typeof(GameSession) }.SelectMany(static one => one.Assembly.GetTypes())];
        // The tests find rules by their base class.
        HashSet<Type> used = UsedClasses.From(own.Where(type => inContent.Contains(type.Name) || type.IsSubclassOf(typeof(ContentRule))).Concat(others));
        Assert.Equal([], own.Where(type => !type.IsNested && !type.Name.Contains('<') && !used.Contains(type))
            .Select(static type => $"{type} is used by neither other code nor the game's content: src/Extras is its place"));
        Assert.Equal([], typeof(ExtraParts).Assembly.GetTypes().Where(type => !type.IsNested && elements.Contains(type.Name))
            .Select(static type => $"The game's content uses {type}, and opens sooner if it stands in src/Game"));
    }

    /// <summary>As the game starts for players: the one of the tests knows all classes from the beginning.</summary>
    [Fact]
    public void Further_classes_become_known_when_content_or_progress_names_one()
    {
        // Opening the game's own contents must not load the extras; content that names one of
        // their classes must.
        Apart game = new();
        game.Call(typeof(GameSession), "RegisterGame");
        object? Load(string file) => game.Call(typeof(Assets), nameof(Assets.Load), file);
        Assert.NotNull(Load("game/contents#contents"));
        Assert.False(game.HasExtras);

        game.Call(typeof(ContentFolder), nameof(ContentFolder.Put), "greeting.xml", $"<{nameof(ConstantStringCSO)} value=\"Good morning\"/>");
        // Names are compared, not types, because a type loaded in the other context is never equal
        // to the one here.
        Assert.Equal(nameof(ConstantStringCSO), Load("greeting")?.GetType().Name);
        Assert.True(game.HasExtras);

        // A fresh context is needed, as the first has loaded the extras by now. This time a type
        // name alone asks for the class, without any content.
        game = new();
        game.Call(typeof(GameSession), "RegisterGame");
        Assert.Equal(typeof(Axis2D).FullName, game.Call(typeof(SerializationMigrationUtils), nameof(SerializationMigrationUtils.GetTypeIncludeMigration), "", typeof(Axis2D).FullName!)?.ToString());
    }

    /// <summary>The same program once more, with statics of its own.</summary>
    private sealed class Apart : AssemblyLoadContext
    {
        /// <summary>
        /// Looks at this context's assemblies only, so the extras loaded for the tests themselves
        /// don't count.
        /// </summary>
        public bool HasExtras => Assemblies.Any(static one => one.GetName().Name == nameof(Extras));

        /// <summary>
        /// Runs a static method on this context's copy of the type. Arguments must be of types both
        /// contexts share, such as strings. The method is found by name alone, so an overloaded one
        /// would be ambiguous.
        /// </summary>
        public object? Call(Type type, string method, params object[] arguments)
        {
            const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
            MethodInfo found = Here(type).GetMethod(method, Statics)!;
            return (found.IsGenericMethod ? found.MakeGenericMethod(Here(typeof(AuthoredAsset))) : found).Invoke(null, arguments);
        }

        /// <summary>
        /// Assemblies that lie beside the tests are loaded anew and so get their own statics. For
        /// others, null leaves the choice to the default context, which shares them.
        /// </summary>
        protected override Assembly? Load(AssemblyName name) =>
            Path.Combine(AppContext.BaseDirectory, name.Name + ".dll") is var file && File.Exists(file) ? LoadFromAssemblyPath(file) : null;

        private Type Here(Type type) => LoadFromAssemblyName(type.Assembly.GetName()).GetType(type.FullName!)!;
    }
}
