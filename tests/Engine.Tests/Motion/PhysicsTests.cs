/*
 * Covers rays against boxes and meshes, triggers and contacts, and thrown bodies. Shape makes a
 * named object with a collider, and Witness writes down by name what the physics steps report, so
 * the order of reports can be compared as one text. The figures rest on an unscaled box reaching
 * 0.5 to each side of its centre.
 */
namespace Engine.Tests;

public class PhysicsTests
{
    private static T Shape<T>(string name, Vector3 position, bool isTrigger = false) where T : Collider, new()
    {
        SceneObject thing = new(name);
        thing.Transform.Position = position;
        T shape = thing.Add<T>();
        shape.IsTrigger = isTrigger;
        return shape;
    }

    private class Witness : SceneComponent, ITriggerListener, IContactListener
    {
        [NotAuthored] public string Heard = "";

        public void OnTriggerEntered(Collider other) => Heard += $"+{other.Name} ";
        public void OnTriggerStayed(Collider other) => Heard += $"={other.Name} ";
        public void OnTriggerLeft(Collider other) => Heard += $"-{other.Name} ";
        public void OnContactEntered(Collider other) => Heard += $"touched {other.Name} ";
    }

    [Fact]
    public void A_ray_hits_the_nearest_and_of_equals_the_first()
    {
        using GameRun run = new();
        BoxCollider far = Shape<BoxCollider>("far", new(0, 0, 9)), near = Shape<BoxCollider>("near", new(0, 0, 5)),
            twin = Shape<BoxCollider>("twin", new(0, 0, 5));
        // Scaled to a depth of 2, the boxes at 5 begin at 4, the expected distance. The width of 4
        // lets the ray at X = 1 meet them, while it passes the unscaled "far".
        near.Transform.LocalScale = twin.Transform.LocalScale = new(4, 4, 2);
        Ray ray = new(new(1, 0, 0), Vector3.Forward);
        Assert.True(Physics.Hit(ray, [far, near, twin], out RayHit hit));
        // "near" and "twin" lie in the same place, so the order of the list decides.
        Assert.Same(near, hit.Collider);
        Assert.Equal((4, new Vector3(1, 0, 4), Vector3.Back), (hit.Distance, hit.Point, hit.Normal));
        Assert.False(Physics.Hit(ray, [far], out _));
        // An inactive collider is passed over even though it is in the list.
        near.Object.Active = false;
        Assert.True(Physics.Hit(ray, [near, twin], out hit));
        Assert.Same(twin, hit.Collider);
    }

    [Fact]
    public void A_mesh_is_hit_from_its_front_and_tells_the_place_in_its_texture()
    {
        using GameRun run = new();
        MeshCollider shape = Shape<MeshCollider>("board", new(0, 0, 3));
        shape.Transform.LocalScale = new(2, 2, 1);
        shape.Mesh = new()
        {
            Positions = [new(0, 0, 0), new(0, 1, 0), new(1, 1, 0), new(1, 0, 0)],
            TexCoords = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        Assert.True(shape.Hit(new(new(1.5f, 0.5f, 0), Vector3.Forward), out RayHit hit));
        // The scale of 2 turns the point (1.5, 0.5) into (0.75, 0.25) on the board, whose texture
        // coordinates equal its corners.
        Assert.Equal((new Vector2(0.75f, 0.25f), Vector3.Back, 3), (hit.TexCoord, hit.Normal, hit.Distance));
        // The same place from behind: the triangles face one way only.
        Assert.False(shape.Hit(new(new(1.5f, 0.5f, 6), Vector3.Back), out _));
        Assert.False(shape.Hit(new(new(2.5f, 0.5f, 0), Vector3.Forward), out _));
    }

    [Fact]
    public void A_trigger_notices_who_comes_stays_and_leaves()
    {
        using GameRun run = new();
        BoxCollider gate = Shape<BoxCollider>("gate", default, isTrigger: true), truck = Shape<BoxCollider>("truck", new(1.3f, 0, 0));
        Shape<BoxCollider>("wall", default);
        Witness atGate = gate.Object.Add<Witness>(), atTruck = truck.Object.Add<Witness>();
        truck.Object.Add<Body>();
        run.Frame(0.02);
        Assert.Equal("", atGate.Heard);
        // Turned by 45 degrees, its corner reaches in.
        truck.Transform.LocalEulerAngles = new(0, 45, 0);
        // Unturned, the truck would reach only to 0.65, short of the gate's edge at 0.5. Turned,
        // its corner is 0.71 from its centre and reaches 0.44.
        truck.Transform.Position = new(1.15f, 0, 0);
        // Long enough for two steps: the first reports the entry, the second the stay.
        run.Frame(0.04);
        truck.Object.Active = false;
        run.Frame(0.02);
        Assert.Equal("+truck =truck -truck ", atGate.Heard);
        // The wall is no trigger, so it is reported as a contact.
        Assert.Equal("+gate touched wall =gate -gate ", atTruck.Heard);

        truck.Object.Active = true;
        // The truck is back inside the gate, but the ignored pair must report nothing more.
        Physics.Ignore(gate, truck);
        run.Frame(0.02);
        Assert.Equal("+truck =truck -truck ", atGate.Heard);
    }

    [Fact]
    public void A_thrown_body_lands_where_it_was_aimed_or_on_what_is_in_the_way()
    {
        using GameRun run = new();
        Body log = Shape<BoxCollider>("log", default).Object.Add<Body>();
        // Starts with a collider, so that the null checked later can only come from Landed, which
        // passes null when nothing was in the way.
        Collider? hit = log.Get<Collider>();
        log.Landed += on => hit = on;
        log.Throw(new(10, 0, 0), height: 4, seconds: 2);
        run.Frame(1);
        // Half the time gives half the way and the full height.
        Assert.True(log.Transform.Position == new Vector3(5, 4, 0));
        run.Frame(1);
        Assert.Null(hit);
        Assert.True(log.Transform.Position == new Vector3(10, 0, 0));

        // Stands at the top of the path. The way back from 10 must end there, although a single
        // frame covers the whole flight.
        Collider wall = Shape<BoxCollider>("wall", new(5, 4, 0));
        log.Throw(default, height: 4, seconds: 2);
        run.Frame(2);
        Assert.Same(wall, hit);
        Assert.InRange(log.Transform.Position.X, 5, 7);
    }
}
