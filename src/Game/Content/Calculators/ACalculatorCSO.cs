using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

/// <summary>Reckons with numbers that the caller gives: they are called x, x1, x2 and so on. Those of the last call stay.</summary>
public abstract partial class ACalculatorCSO : ComposedSO
{
    private static readonly List<string> IndexedUserInputVariableIDs = [];

    private readonly Dictionary<string, NumberVariable> UserInputVariables = [];
    private readonly Dictionary<string, AVariable> Variables = [];

    /// <summary>Raised when the same numbers may lead to another result.</summary>
    public CallbackList OnCalculatorChanged { get; set; } = new();

    /// <summary>The calculator's own variables are there.</summary>
    public bool HasSetup { get; private set; }

    public static string GetIndexedUserInputVariableID(int index)
    {
        for (int i = IndexedUserInputVariableIDs.Count; i <= index; i++) IndexedUserInputVariableIDs.Add(i == 0 ? "x" : $"x{i}");
        return IndexedUserInputVariableIDs[index];
    }

    public void SetUserInputVariables(string id, double value)
    {
        if (!UserInputVariables.TryGetValue(id, out NumberVariable? variable)) UserInputVariables[id] = variable = new(id);
        variable.SetValue(value);
    }

    public double Calculate1(double x) => CalculateN_Arr(x);

    public double Calculate2(double x, double x1) => CalculateN_Arr(x, x1);

    public double CalculateN_Arr(params double[] xs) => CalculateN_IE(xs);

    public double CalculateN_IE(IEnumerable<double> xs)
    {
        int index = 0;
        foreach (double x in xs) SetUserInputVariables(GetIndexedUserInputVariableID(index++), x);
        return PerformCalculate();
    }

    public double Calculate_WithUserInputVariable(string variable, double x)
    {
        SetUserInputVariables(variable, x);
        return PerformCalculate();
    }

    /// <summary>Calculates with the numbers that are there.</summary>
    public double PerformCalculate()
    {
        BeforeCalculate();
        double result = DoCalculate();
        AfterCalculate();
        return result;
    }

    /// <summary>For those who derive from it: the caller's numbers hide variables of the same name.</summary>
    public void SetVariable(string id, AVariable variable) => Variables[id] = variable;

    /// <summary>0 for an unknown name.</summary>
    public double GetVariableValue(string id) =>
        UserInputVariables.TryGetValue(id, out NumberVariable? input) ? input.Value : Variables.GetValueOrDefault(id)?.Value ?? 0;

    public void InvokeOnCalculatorChanged() => OnCalculatorChanged.Invoke();

    protected virtual void DoSetupVariables() { }
    protected virtual void DoCleanUpVariables() { }
    protected virtual void BeforeCalculate() { }
    protected abstract double DoCalculate();
    protected virtual void AfterCalculate() { }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        HasSetup = true;
        ForgetVariables();
        DoSetupVariables();
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        if (!HasSetup) return;
        HasSetup = false;
        DoCleanUpVariables();
        ForgetVariables();
    }

    private void ForgetVariables()
    {
        UserInputVariables.Clear();
        Variables.Clear();
    }
}
