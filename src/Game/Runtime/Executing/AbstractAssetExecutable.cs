using GameFrameworkV1;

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
    public event Action<IExecutable>? OnExecuted;

    public void Execute()
    {
        DoExecute();
        OnExecuted?.Invoke(this);
    }

    protected abstract void DoExecute();
}
