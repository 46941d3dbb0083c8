using Engine;
using KZRA.Core.MVC;

namespace Brackwen.ExecutingFeature;

/// <summary>Lets buttons and events have something done.</summary>
public class IExecutableView : View<IExecutable>
{
    public void Execute() => Data?.Execute();
}

/// <summary>Tells the scene whenever the executable has run, whoever asked for it.</summary>
public sealed class IExecutableView_OnExecuted : IExecutableView
{
    public DesignerEvent onExecuted = new();

    protected override void Follow(IExecutable data) => Listen(data.OnExecuted, OnExecuted);

    private void OnExecuted(IExecutable executable) => onExecuted.Invoke();
}
