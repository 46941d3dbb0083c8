using Brackwen.MachineFeature_Old;
using Engine;
using Varrow;

namespace Game.Tests.Machines;

/// <summary>People who carry logs to a machine and crank it.</summary>
public class HandWorkTests
{
    private const double Step = 1 / 60.0;

    [Fact]
    public void A_log_is_carried_in_turned_by_hand_and_carried_out()
    {
        GameParts.Register();
        using GameRun run = new();
        SceneObject machine = OpenMachine();
        Transform log = machine.Get<CarrierBench>()!.log, wheel = Find("rotator").Transform;
        SceneObject carrier = Find("coolie");
        MedievalEngineWorkerAnimator cranker = Find("engine_worker").Get<MedievalEngineWorkerAnimator>()!;

        Wait(0.5);
        Assert.Equal(carrier.Get<MedievalWorkerMover>()!.Container, log.Parent);
        Assert.Equal("bring", carrier.Get<WorkerAvatar>()!.LastAnimStateCalled);

        // A straight way takes the time that was asked for.
        Wait(1.2);
        Assert.Equal(Find("log_position").Transform, log.Parent);
        Assert.Equal("hand_rotate", cranker.Object.Get<WorkerAvatar>()!.LastAnimStateCalled);
        for (int i = 0; i < 10; i++)
        {
            Wait(0.13);
            float apart = Math.Abs(wheel.LocalEulerAngles.Z - cranker.Interplation * 360) % 360;
            // The clip is one frame ahead of what was drawn.
            Assert.InRange(Math.Min(apart, 360 - apart), 0, 10);
        }

        Wait(5);
        Assert.False(log.Object.Active);
        Wait(2);
        Assert.True(log.Object.Active);

        SceneObject Find(string tag) => Tag.Find(machine, tag)!;

        void Wait(double seconds)
        {
            for (; seconds > Step / 2; seconds -= Step) run.Frame(Step);
        }
    }

    [Theory]
    [InlineData(MedievalEngineWorkerAnimator.EngineAnimType.BY_HAND, "male_idle", "hand_rotate")]
    [InlineData(MedievalEngineWorkerAnimator.EngineAnimType.BY_LEG, "riding_idle", "leg_rotate")]
    public void An_engine_is_driven_by_hand_or_by_leg(MedievalEngineWorkerAnimator.EngineAnimType by, string idle, string work)
    {
        GameParts.Register();
        using GameRun run = new();
        SceneObject figure = Tag.Find(OpenMachine(), "engine_worker")!;
        MedievalEngineWorkerAnimator animator = figure.Get<MedievalEngineWorkerAnimator>()!;
        WorkerAvatar avatar = figure.Get<WorkerAvatar>()!;
        animator.engineAnimType = by;
        animator.PlayEngineWorkAnim();
        Assert.Equal(work, avatar.AnimState);
        animator.PlayEngineIdleAnim();
        Assert.Equal((idle, "_unknown_"), (avatar.LastAnimStateCalled, avatar.AnimState));
        Assert.Equal((3, 6), (MathF.Round(animator.CalculateCycles(1, 2)), MathF.Round(animator.CalculateCycles(2, 2))));
    }

    private static SceneObject OpenMachine() =>
        Scenes.Load("by-hand")!.Roots.Select(static root => root.GetInChildren<CarrierBench>()).First(static bench => bench != null)!.Object;
}
