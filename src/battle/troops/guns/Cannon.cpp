/*
 * Builds one weapon source for each muzzle of the shown model and fires them together, or the
 * first alone when the shell is displayed. LoadShell puts the visible shell in place and Fire
 * hands it over. Charging is only recorded here: Fire does not check it, so the caller has to.
 */
#include "battle/troops/guns/Cannon.h"

#include "battle/troops/weapons/SourceCannonball.h"
#include "battle/troops/weapons/SourceFlame.h"

Cannon::Cannon(int idSource, const Ref<Node>& rootModel, const CannonData& data)
    : render(Make<CannonRender>(rootModel)), firesShells(data.sourceCannonball.useSource),
      viewShell(data.sourceCannonball.viewShell) {
    // Comes before the trunks are read, because the chosen variant may replace them with its own.
    render->SetModel(data.id);
    for (const auto* trunk : {&render->trunk1, &render->trunk2}) {
        if (!*trunk)
            continue;
        const auto muzzle = (*trunk)->SourceBallPoint();
        if (firesShells)
            barrels.push_back({muzzle, Make<SourceCannonball>(idSource, muzzle, data.sourceCannonball)});
        else
            barrels.push_back({muzzle, Make<SourceFlame>(idSource, muzzle, data.sourceFlame)});
    }
    LoadShell();
}

void Cannon::LoadShell() {
    // Does nothing while a shell already lies ready, so repeated calls spawn no second one.
    if (viewShell && !bullet && !barrels.empty())
        bullet = barrels.front().source->Spawn();
}

void Cannon::Fire(Vec3 targetPos) {
    if (barrels.empty())
        return;
    if (firesShells)
        render->Fire();
    // The exchange empties `bullet`, without which LoadShell would never spawn the next shell.
    if (viewShell)
        barrels.front().source->Force(std::exchange(bullet, nullptr), targetPos);
    // A flame strikes inside the call, and what it strikes may take this cannon with it.
    for (size_t i = 0; !viewShell && i < barrels.size(); ++i) {
        if (!barrels[i].muzzle)
            return;
        ISourceWeapon& source = *barrels[i].source;
        source.Force(source.Spawn(), targetPos);
    }
    charged = false;
}

void Cannon::AddPerk(const PerkData& data) {
    if (!barrels.empty())
        barrels.front().source->AddPerk(data);
}
