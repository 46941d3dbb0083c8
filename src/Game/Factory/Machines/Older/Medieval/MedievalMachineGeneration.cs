using System.Collections;
using Engine;
using OstrelExtra.Pathing;

namespace Brackwen.MachineFeature_Old;

/// <summary>People, animals and water drive it: they bring a log, work on it together, and carry away what has become of it.</summary>
public abstract class MedievalMachineGeneration : MachineGeneration
{
    /// <summary>Raised when the work on a log begins, and when it ends.</summary>
    public DesignerEvent? startFX, stopFX;

    protected MedievalMachinePathInfo Path { get; private set; } = null!;

    protected override void Initialize() => Path = Object.GetInChildren<MedievalMachinePathInfo>()!;

    /// <summary>How fast those move who drive nothing: as fast as the machine, unless their legs would fly.</summary>
    protected virtual float GetStepScale() => GetSpeedScale();

    /// <summary>For long ways beside the machine: a fifth faster at most.</summary>
    protected float GetCalmStepScale() => float.Lerp(1, 1.2f, Math.Clamp(GetSpeedScale() - 1, 0, 1));

    protected override void UpdateSpeed()
    {
        (float scale, float stepScale) = (GetSpeedScale(), GetStepScale());
        foreach (MedievalWorkerAnimator figure in Object.GetAllInChildren<MedievalWorkerAnimator>())
            figure.SetAnimSpeedScale(figure is MedievalEngineWorkerAnimator ? scale : stepScale);
        foreach (MedievalWorkerMover figure in Object.GetAllInChildren<MedievalWorkerMover>()) figure.UpdateTurnSpeed(scale);
    }

    /// <summary>For what turns from the way in which it stands at first.</summary>
    protected TurningPart Turning(string tag) => new(Part(tag));

    protected T Part<T>(string tag) where T : SceneComponent => Part(tag).Get<T>()!;

    /// <summary>Carries a package somewhere.</summary>
    protected static IEnumerator Carry(MedievalWorkerMover who, HandledPackage package, OWNode? to, float seconds)
    {
        package.PutInto(who.Container!);
        who.Animator.PlayBringAnim();
        return Go(who, to, seconds);
    }

    /// <summary>Goes somewhere with empty hands.</summary>
    protected static IEnumerator Walk(MedievalWorkerMover who, OWNode? to, float seconds)
    {
        who.Animator.PlayRunAnim();
        return Go(who, to, seconds);
    }

    private static IEnumerator Go(MedievalWorkerMover who, OWNode? to, float seconds)
    {
        bool isThere = false;
        who.MoveTo(to!, seconds, () => isThere = true);
        yield return Wait.Until(() => isThere);
        who.Animator.PlayIdleAnim();
    }
}
