/*
 * Generates about a megabyte of markup and times how long it takes to load. The nested classes
 * stand for types that a game would bring: Run makes them known to the catalog and installs the
 * Maker, then puts the text as a file and loads a card from it. Names of these types and of their
 * members appear in the markup that Write makes, so a rename has to be done in both places.
 */
using System.Text;
using Engine;

namespace Bench;

/// <summary>A megabyte of templates with bindings and wired events, and of assets within assets.</summary>
internal static class MarkupBenchmark
{
    public class Order
    {
        public string Product { get; set; } = "";
        public double Value { get; set; }
    }

    public class OrderView : SceneComponent
    {
        public void OnAccept() { }
    }

#pragma warning disable CS0649 // Only content files write these fields.
    public class Recipe : AuthoredAsset
    {
        [AssetKey] public string key = "";
        public double seconds;
        public string hint = "";
        public List<Recipe> parts = [];
        public List<Price> prices = [];
        public Recipe? next;
    }

    public class Price
    {
        public double amount;
        public int level;
    }
#pragma warning restore CS0649

    /// <summary>Stands for the game's own component.</summary>
    public class Binder : SceneComponent
    {
        public EngineObject? source, target;
        public string path = "", member = "";
    }

    private class Maker : IBindingMaker
    {
        /// <summary>
        /// The markup asks for as=Money, so that name has to be in this list.
        /// </summary>
        public IReadOnlyCollection<string> Converters => ["String", "Money"];
        public IReadOnlyCollection<string>? Keys => null;
        public Type? DataOf(EngineObject source) => source is OrderView ? typeof(Order) : null;
        public IReadOnlyList<string> ChangesOf(EngineObject source) => source is OrderView ? ["value"] : [];
        public void Translate(SceneObject on, MemberOf target, string key) => Bind(on, null, target, key);
        public void Bind(SceneObject on, Binding binding) => Bind(on, binding.Source, binding.Target, binding.Path);

        /// <summary>
        /// Translations and bindings both end here as a Binder component. A translation has no
        /// source and keeps its key as the path; a binding's converter is not carried over.
        /// </summary>
        private static void Bind(SceneObject on, EngineObject? source, MemberOf target, string path)
        {
            Binder binder = on.Add<Binder>();
            (binder.source, binder.target, binder.member, binder.path) = (source, target.Thing, target.Name, path);
        }
    }

    public static void Run()
    {
        TypeCatalog.Add(typeof(MarkupBenchmark).Assembly);
        Binding.Maker = new Maker();
        using GameRun run = new();
        string text = Write();
        Measure.Repeat($"{text.Length / 1e6:0.00} MB of markup loaded", limit: 250, warmUp: 10, count: 100, () =>
        {
            // Putting the text is part of the measured act, so that Load meets a newly written
            // file in each pass. A card that does not load throws, lest a failure count as a quick
            // load.
            ContentFolder.Put("bench.xml", text);
            if (Assets.Load<SceneObject>("bench#card-0") == null) throw new InvalidOperationException(Log.Lines[^2].Text);
        });
    }

    private static string Write()
    {
        StringBuilder text = new("<Assets>\n");
        // The length is checked between whole groups, so the text ends a little above a million
        // characters and not within a card.
        for (int i = 0; text.Length < 1_000_000; i++)
        {
            // Braces that belong to the markup are inserted as strings, since a bare one would
            // open an interpolation: the first label reads {order-0.Product}. The recipe's next
            // names a part that is defined only further down, and the copy sets that nested part's
            // seconds to 3 instead of 2.
            text.Append($"""
                  <Rect id="card-{i}" size="932 240">
                    <UiShape style="card"/>
                    <OrderView id="order-{i}"/>
                    <Rect id="head-{i}" anchors="0 1 1 1" pivot="0.5 1" position="0 -16" size="-48 72">
                      <Rect anchors="0 0.5" pivot="0 0.5" size="560 72"><UiLabel style="title" text="{"{"}order-{i}.Product{"}"}"/></Rect>
                      <Rect anchors="1 0.5" pivot="1 0.5" size="300 72">
                        <UiLabel style="number" align="Right" text="{"{"}order-{i}.Value, as=Money{"}"}"/>
                      </Rect>
                    </Rect>
                    <Rect id="accept-{i}" anchors="0.5 0" pivot="0.5 0" position="0 24" size="490 92">
                      <UiShape style="primary"/>
                      <UiButton click="order-{i}.OnAccept"/>
                      <Rect anchors="0 0 1 1"><UiLabel style="button" align="Middle" edge="LeafLip" text="~Order/Accept"/></Rect>
                    </Rect>
                  </Rect>
                  <Recipe id="recipe-{i}" seconds="12.5" hint="{"{0}"} of {"{1}"}" next="part-{i}">
                    <parts><Recipe id="part-{i}" seconds="2"><prices><Price amount="1e5" level="{i}"/><Price amount="2.5"/></prices></Recipe></parts>
                  </Recipe>
                  <Use template="recipe-{i}" id="copy-{i}" part-{i}.seconds="3"/>

                """);
        }
        return text.Append("</Assets>").ToString();
    }
}
