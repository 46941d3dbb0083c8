namespace Varrow.Idle;

/// <summary>Lets one parameter act on another: so upgrades, managers and boosts change what a factory earns.</summary>
public class Activator
{
    public ParameterSelector src = new();
    public ParameterSelector dst = new();
    public Mode mode;

    private ParameterValve? _valve;

    public enum Mode
    {
        /// <summary>The destination is made of several parameters, and the source is one of them.</summary>
        Contribute = 0,

        /// <summary>The destination follows the source, and returns to its own value in the end.</summary>
        Valve = 1,

        /// <summary>The destination stands for the source.</summary>
        Bridge = 2,
    }

    public Activator() { }

    /// <summary>Acts in the way that the destination allows.</summary>
    public Activator(ParameterSelector src, ParameterSelector dst)
    {
        (this.src, this.dst) = (src, dst);
        mode = dst.Value switch
        {
            BridgeParameter => Mode.Bridge,
            Parameter => Mode.Valve,
            _ => Mode.Contribute,
        };
    }

    public bool Activated { get; private set; }

    /// <summary>Whether the destination is one that the mode can act on.</summary>
    public bool IsPossible =>
        (mode, dst.Value) is (Mode.Contribute, AbstractEvaluator) or (Mode.Valve, Parameter) or (Mode.Bridge, BridgeParameter);

    public void Activate(bool active)
    {
        if (src.Value is not { } source || dst.Value is not { } destination)
        {
            if (active) Logger.Error<Activator>("Invalid src {0} or dst {1}", src.Container, dst.Container);
            return;
        }
        if (active == Activated) return;
        Activated = active;
        switch (mode, destination)
        {
            case (Mode.Contribute, AbstractEvaluator evaluator):
                if (active) evaluator.Add(source);
                else evaluator.Remove(source);
                break;
            case (Mode.Bridge, BridgeParameter bridge):
                bridge.Connect(active ? source : null);
                break;
            case (Mode.Valve, Parameter):
                if (active) (_valve = new(source, destination)).Release();
                else _valve!.Block();
                break;
            default:
                Logger.Error<Activator>("Failed to {0} from {1} ({2}) to {3} ({4})",
                    mode.ToString().ToLowerInvariant(), source.Name, source, destination.Name, destination);
                break;
        }
    }
}
