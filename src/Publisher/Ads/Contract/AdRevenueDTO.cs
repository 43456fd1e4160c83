namespace QuillmoorGames;

/// <summary>What one impression earned, told in two ways.</summary>
public sealed class AdRevenueDTO
{
    double _revenue, _ecpm;

    /// <summary>Dollars.</summary>
    public double Revenue { get => _revenue; set => (_revenue, _ecpm) = (value, value * 1000 * 100); }

    /// <summary>Cents per thousand impressions.</summary>
    public double Ecpm { get => _ecpm; set => (_revenue, _ecpm) = (value / 100000, value); }
    public double EcpmInDollar => _ecpm / 100;
}
