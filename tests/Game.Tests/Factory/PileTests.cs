using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using BrackwenTreeSystem;
using Engine;
using KZRA.Core.MVC;

namespace Game.Tests.Factory;

/// <summary>Piles and loads of the new yard, as players see them.</summary>
public sealed class PileTests
{
    private static IReadOnlyList<IStorage2> Raw => WholeGame.Main.ContentReferencing.RawLogStorageSet!.Storages;

    [Fact]
    public void Packages_lie_beside_each_other_and_then_on_the_lowest()
    {
        using WholeGame game = new(earns: true);
        IStorage2 yard = Raw[3];
        for (int i = 0; i < 5; i++) yard.AddPackage(NewLog());
        game.Play(1);
        IStorage2View_Spawner pile = PileOf(yard);
        Assert.Equal(
            [new(-1.8f, 0.73f, 0), new(0, 0.73f, 0), new(1.8f, 0.73f, 0), new(-1.8f, 2.22f, 0), new(0, 2.22f, 0)],
            Places());
        // Whichever is taken, the others lie where they lay.
        yard.RemovePackages([yard.Packages[0], yard.Packages[2]]);
        game.Frame();
        Assert.Equal([new(-1.8f, 0.73f, 0), new(0, 0.73f, 0), new(1.8f, 0.73f, 0)], Places().OrderBy(place => place.X));
        // It never hides the machines.
        for (int i = 0; i < 30; i++) yard.AddPackage(NewLog());
        game.Play(1);
        Assert.InRange(yard.Packages.Max(log => pile.FindView(log)!.Transform.LocalPosition.Y), 3, 5);

        IEnumerable<Vector3> Places() => yard.Packages.Select(log => Round(pile.FindView(log)!.Transform.LocalPosition));
        static Vector3 Round(Vector3 at) => new(MathF.Round(at.X, 2), MathF.Round(at.Y, 2), MathF.Round(at.Z, 2));
    }

    [Theory]
    // Two lanes of three, then the next layer; what is alone lies in the middle.
    [InlineData(4, 2, 1, "0 0.5 0")]
    [InlineData(4, 2, 2, "0 0.5 -1.5; 0 0.5 -0.4")]
    [InlineData(4, 2, 7, "-1 0.5 -1.5; -1 0.5 -0.4; -1 0.5 0.7; 1.1 0.5 -1.5; 1.1 0.5 -0.4; 1.1 0.5 0.7; 0 1.6 0")]
    // Too little is left behind the first: the second lies beside it.
    [InlineData(2.4f, 2, 2, "-1 0.5 0; 1.1 0.5 0")]
    // Nothing takes it in.
    [InlineData(4, 5, 1, "none")]
    public void Boxes_fill_lanes_then_layers(float length, float width, int count, string places)
    {
        SSSpace pile = new(new(4, float.PositiveInfinity, length), SSSpace.SpaceDirection.Y, new(0.1f, 0.1f, 0.1f));
        List<SSSpace?> rooms = [.. Enumerable.Range(0, count).Select(_ => pile.Allocate(new(width, 1, 1), new(1.5f, 0, 1.5f)))];
        pile.Arrange(Vector3.Zero);
        Assert.Equal(places, string.Join("; ", rooms.Select(room => room == null ? "none" : FormattableString.Invariant(
            $"{MathF.Round(room.Middle.X, 2)} {MathF.Round(room.Middle.Y, 2)} {MathF.Round(room.Middle.Z, 2)}"))));
    }

    [Fact]
    public void Machines_square_logs_side_by_side_saw_beams_into_boards_and_peel_from_one_end()
    {
        using WholeGame game = new(earns: true);
        (ProgressPackage2 beam, SquareMillingLog squared) = Work<SquareMillingLog>("beam_in_work");
        beam.SetProgress(0.5f);
        game.Play(1);
        Assert.Equal([false, false, true, true], squared.barks.Select(bark => bark.Active));
        Assert.Equal(0, Quaternion.Angle(Quaternion.Euler(0, 0, 180), squared.log.LocalRotation), 0.01f);
        squared.ResetVisual();
        Assert.Equal(2, squared.barks.Count(bark => bark.Active));
        squared.SetCantingMode(SquareMillingLog.CantingMode.CuttingBarks_AllAtOnce);
        beam.SetProgress(0.75f);
        Assert.All(squared.barks, static bark => Assert.Equal((true, 0.25f), (bark.Active, bark.Transform.LocalScale.Z)));
        Assert.Equal(Quaternion.Identity, squared.log.LocalRotation);

        (ProgressPackage2 planks, MillingLog sawn) = Work<MillingLog>("plank_in_work");
        float whole = HeightOf(sawn);
        planks.SetProgress(0.3f);
        Assert.Equal(whole, HeightOf(sawn));
        planks.SetProgress(0.99f);
        Assert.Equal(whole + 2 * sawn.gap.Y, HeightOf(sawn), 0.001f);

        (ProgressPackage2 log, PeelingLog peeled) = Work<PeelingLog>("peeled_log_in_work");
        log.SetProgress(0.25f);
        Assert.Equal((0.75f, 0.25f), (peeled.surface.before.Transform.LocalScale.Z, peeled.surface.after.Transform.LocalScale.Z));
        Assert.Empty(WholeGame.Errors);

        static float HeightOf(SceneComponent view) => SceneRenderer.BoxAround(view.Object).Size.Y;

        static (ProgressPackage2, T) Work<T>(string product) where T : AProgressPackage2RootView
        {
            var package = PackageFactory.Create<ProgressPackage2>(WholeGame.Main.Context, new(product, null));
            T? view = null;
            package.GetMapping()!.FindTemplateSupply(TreeType.None).SupplyAsync(true, template => view = ((T)template!).Clone());
            view!.Setup(package);
            return (package, view);
        }
    }

    [Fact]
    public void Every_log_is_seen_all_the_way_from_the_forest_to_the_machine()
    {
        using WholeGame game = new(earns: true);
        IStorage2 forest = Raw[0];
        for (int i = 0; i < 10; i++) forest.AddPackage(NewLog());
        game.Play(1);
        HashSet<IPackage2> logs = [];
        Dictionary<IPackage2, Vector3> places = [];
        IStorage2 load = WholeGame.Main.ContentReferencing.GetForestTransportGroups()[0].Transporters[0].Storage;
        for (int frame = 0; logs.Count(log => !forest.Packages.Contains(log) && !load.Packages.Contains(log)) < 3; frame++)
        {
            Assert.InRange(frame, 0, 5000);
            // More are felled all the time, and the newest ones go first.
            logs.UnionWith(forest.Packages);
            foreach (IPackage2 log in logs)
            {
                if (PackageSights.Find(log) is not { } sight) continue;
                if (places.TryGetValue(log, out Vector3 before)) Assert.InRange(Vector3.Distance(before, sight.Position), 0, 3.5f);
                places[log] = sight.Position;
            }
            game.Frame(0.02);
        }
    }

    [Fact]
    public void Wood_keeps_its_size_however_often_it_is_carried()
    {
        using WholeGame game = new(earns: true);
        game.Play(120);
        Assert.All(
            Scenes.FindComponents<IStorage2View_Spawner>().Where(static pile => pile.Data != null)
                .SelectMany(static pile => pile.Data!.Packages.Select(pile.FindView)).OfType<View>(),
            static view => Assert.Equal(Vector3.One, view.Transform.LocalScale));
    }

    private static IStorage2View_Spawner PileOf(IStorage2 storage) =>
        Scenes.FindComponents<IStorage2View_Spawner>().Single(pile => pile.Data == storage);

    private static Package2 NewLog() => PackageFactory.Create<Package2>(WholeGame.Main.Context, new("log", null));
}
