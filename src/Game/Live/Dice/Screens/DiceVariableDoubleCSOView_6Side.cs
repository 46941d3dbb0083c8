using Engine;
using KZRA.Core.MVC;
using Varrow.Scripts.SoundManager;

namespace BoardGame.RollDice;

/// <summary>A die that flies in, jumps once and lies still.</summary>
public sealed class DiceVariableDoubleCSOView_6Side : View<DiceVariableDoubleCSO>
{
    /// <summary>Which of the dice it shows.</summary>
    public int index;

    /// <summary>Where the throw comes from, in its parent's space.</summary>
    public Vector3 from;

    public float duration = 0.7f;

    private const float Jump = 7, SecondJump = 2, FirstLanding = 0.62f, SecondLanding = 0.9f, Turns = 2.5f, Readable = 0.7f, MostYaw = 40;

    private Vector3 _place;
    private float _yaw = GameRandom.Range(-MostYaw, MostYaw);

    protected override void OnCreated() => _place = Transform.LocalPosition;

    protected override void Follow(DiceVariableDoubleCSO data)
    {
        Pose(1);
        Listen(data.OnDiceValueChanged, Throw);
        EndWith(() =>
        {
            Tweens.Kill(this);
            data.CompleteRoll();
        });
    }

    private void Throw()
    {
        DiceVariableDoubleCSO dice = Data!;
        float seconds = duration * dice.RequireNearestParent<RollDiceBoardGameManager>().Timescale;
        _yaw = GameRandom.Range(-MostYaw, MostYaw);
        if (index == 0)
        {
            this.Delay(seconds * FirstLanding, Knock);
            this.Delay(seconds * SecondLanding, Knock);
        }
        Tween.Number(0, 1, seconds, Pose).Ease(Ease.Linear).Id(this).Link(this).OnCompleted(dice.CompleteRoll);
        this.Delay(seconds * Readable, dice.BeforeCompleteRoll);
    }

    private static void Knock() => SoundManager.Play(AudioClipLocatorEnum.Dice);

    /// <param name="time">How far the throw is, from 0 to 1.</param>
    private void Pose(float time)
    {
        float way = Ease.OutQuad.At(time), turning = 1 - Math.Min(1, time / SecondLanding);
        float height = Arc(time / FirstLanding) * Jump + Arc((time - FirstLanding) / (SecondLanding - FirstLanding)) * SecondJump;
        Transform.LocalPosition = Vector3.LerpUnclamped(from, _place, way) + Vector3.Up * height;
        Transform.LocalRotation = Quaternion.AngleAxis(turning * turning * Turns * 360, new(1, 0, index == 0 ? 0.5f : -0.4f))
            * Quaternion.Euler(0, _yaw, 0) * Quaternion.Euler(Data!.Dice.localEulerRotation);
    }

    private static float Arc(float time) => time is > 0 and < 1 ? 4 * time * (1 - time) : 0;
}
