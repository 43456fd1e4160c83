namespace QuillmoorGames;

public sealed class HoardConfig : Asset
{
    /// <summary>What all stores are encrypted with. It keeps players from editing them, no more than that. Whoever changes it makes all that was saved unreadable.</summary>
    public string PassPhrase = "Qz7Kv2Lp9Wm4Rx6Tb1Nc8Hd3Jf5Sg0Yk2Mv7Bq4Wr9Xt1Lz6Pn3Dc8Gf5Hj0Ks2Vb7Qm4Rw9Zt1Yp6Nx3Lc8Jd5Tg0Fh2Mk7Sv4B";
}
