namespace Brackwen.TransportFeature;

/// <summary>A vehicle of the older kind.</summary>
public interface ITransporter
{
    void Setup(ITransporterOld data);
}

/// <summary>What such a vehicle has loaded.</summary>
public interface ITransporterOld;
