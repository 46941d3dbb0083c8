using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Brackwen.ExecutingFeature;

/// <summary>Something that content files can have done.</summary>
public interface IExecutable
{
    event Action<IExecutable>? OnExecuted;

    void Execute();
}

/// <inheritdoc cref="IExecutable"/>
public abstract class AbstractAssetExecutable : AssetContentSaveless, IExecutable
{
    private CallbackList<IExecutable>? _onExecuted;

    public event Action<IExecutable>? OnExecuted
    {
        add => _onExecuted += value;
        remove => _onExecuted -= value;
    }

    public void Execute()
    {
        DoExecute();
        _onExecuted?.Invoke(this);
    }

    protected abstract void DoExecute();
}
